#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct EventBaseData;
struct GameModeStatisticsData;
struct PlayerUserData;
struct TournamentData;
}

// Counts the player's results in all tournaments, in each game mode, and in events, seasons and guilds.
namespace Tovrask::Bravadon::Logic
{

Data::GameModeStatisticsData& GetGameModeStatisticsData(
    Data::PlayerUserData& player, const std::string& tournamentTypeId);

void CountStartedTournament(
    Data::PlayerUserData& player, const Config::TournamentCatalogEntry& type, const Data::TournamentData& tournament);
// After this, the tournament no longer counts as started, except in the statistics of the ranked season and the guild.
void CountForfeitedTournament(Data::PlayerUserData& player, const Data::TournamentData& tournament);
// Counts the battle that has just ended.
void CountBattle(
    Data::PlayerUserData& player, const Config::TournamentCatalogEntry& type, const Data::TournamentData& tournament);
void CountWonGuildTournament(Data::PlayerUserData& player);
// Call this before the event's state becomes InProgress. For an event in progress, this does nothing.
void CountPlayedEvent(Data::PlayerUserData& player, const Data::EventBaseData& event);
void CountWonEvent(Data::PlayerUserData& player, const Data::EventBaseData& event);

struct MatchmakingSettings
{
    static inline int TournamentStatisticsMaxHistory = 30; // for each type of tournament; developers can change it
};

// Stores the player's results in the current tournament. Matchmaking uses the latest results of each tournament type.
void AddCurrentTournamentStatistics(Data::PlayerUserData& player);
void SetLastIapBoughtTournamentNumber(Data::PlayerUserData& player);
std::optional<int> GetNumberOfTournamentsSinceTournamentNumber(
    const Data::PlayerUserData& player, std::optional<int> tournamentNumber);

}
