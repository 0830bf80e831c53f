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

// Counts how the player fares: in all tournaments, in those of a mode, in events, seasons and guilds.
namespace Tovrask::Bravadon::Logic
{

Data::GameModeStatisticsData& GetGameModeStatisticsData(
    Data::PlayerUserData& player, const std::string& tournamentTypeId);

void CountStartedTournament(
    Data::PlayerUserData& player, const Config::TournamentCatalogEntry& type, const Data::TournamentData& tournament);
// As never started, but for the ranked season and the guild.
void CountForfeitedTournament(Data::PlayerUserData& player, const Data::TournamentData& tournament);
void CountBattle( // The last one.
    Data::PlayerUserData& player, const Config::TournamentCatalogEntry& type, const Data::TournamentData& tournament);
void CountWonGuildTournament(Data::PlayerUserData& player);
void CountPlayedEvent(Data::PlayerUserData& player, const Data::EventBaseData& event); // Before it starts.
void CountWonEvent(Data::PlayerUserData& player, const Data::EventBaseData& event);

struct MatchmakingSettings
{
    static inline int TournamentStatisticsMaxHistory = 30; // of each type. Developers may change it.
};

// For matchmaking: how the player fared in the latest tournaments of each type.
void AddCurrentTournamentStatistics(Data::PlayerUserData& player);
void SetLastIapBoughtTournamentNumber(Data::PlayerUserData& player);
std::optional<int> GetNumberOfTournamentsSinceTournamentNumber(
    const Data::PlayerUserData& player, std::optional<int> tournamentNumber);

}
