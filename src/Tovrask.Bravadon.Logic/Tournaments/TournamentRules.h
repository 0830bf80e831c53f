#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
struct TournamentCatalogEntry;
struct TournamentsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct BattleData;
struct BattleResults;
struct CharacterStaminaData;
struct EventsData;
struct HeroData;
struct PlayerUserData;
struct TournamentData;
struct TournamentOpponentData;
}

// What follows from the records of a tournament.
namespace Tovrask::Bravadon::Logic
{

// An opponent has one battle for each round, or one for all. Rounds behind the last one repeat it.
// Null when the opponent's battles leave out the round; then it does not take part in it.
Ref<Data::BattleData> GetBattleForRound(const Data::TournamentOpponentData& opponent, int roundNumber);
Ref<Data::HeroData> GetHeroForRound(const Data::TournamentOpponentData& opponent, int roundNumber);
bool IsAliveInRound(const Data::TournamentOpponentData& opponent, int roundNumber);

Ref<Data::TournamentOpponentData> GetOpponentById(const Data::TournamentData& tournament, std::string_view id);
List<Ref<Data::TournamentOpponentData>> GetAliveOpponentsForRound(
    const Data::TournamentData& tournament, int roundNumber);
int GetTournamentEndPlayerPlacement(const Data::TournamentData& tournament); // 1 for the winner.
bool DidPlayerWinTournament(const Data::TournamentData& tournament);
Data::BattleResults GetBattleResults(const Data::TournamentData& tournament);

bool IsEventTournament(const Data::TournamentData& tournament);
bool IsDungeonEventTournament(const Data::TournamentData& tournament, const Ref<Data::EventsData>& events);
bool IsIncursionEventTournament(const Data::TournamentData& tournament, const Ref<Data::EventsData>& events);
bool IsZombieSurvivalTournament(const Data::TournamentData& tournament, const Config::TournamentsCatalog& tournaments);
// The same of the player's current tournament. False without one.
bool IsInEventTournament(const Data::PlayerUserData& player);
bool IsInDungeonEventTournament(const Data::PlayerUserData& player);
bool IsInIncursionEventTournament(const Data::PlayerUserData& player);

// Null in tournaments that tire nobody.
Ref<Data::CharacterStaminaData> GetChampionStaminaData(
    const Data::TournamentData& tournament, std::string_view championId);
bool IsAnyChampionWithoutStamina(const Data::TournamentData& tournament);

// Both sides as the screens show them. The army is shared, not copied.
Data::TournamentPlayerData GetTournamentPlayerData(const Data::PlayerUserData& player);
Data::TournamentPlayerData GetTournamentPlayerData(
    const Data::TournamentOpponentData& opponent, Ref<Data::ArmyData> army);
Ref<Data::TournamentOpponentData> ToTournamentOpponentData(const Config::BattleStageConfig& stage);

// The level that the champion fights with: that of the tournament's own army, if it lends one.
int GetChampionLevelInTournament(const Data::PlayerUserData& player, std::string_view championId);

const Config::TournamentCatalogEntry* GetRankedTournamentCatalogEntry(
    const Config::TournamentsCatalog& tournaments); // The first; null for none.
bool IsUserInRankedMode(const Data::PlayerUserData& player, const Config::TournamentsCatalog& tournaments);

// A stage of the prologue that was lost twice shows where the champions should stand.
bool ShouldRecommendFormation(const Data::PlayerUserData& player, const Data::TournamentData* tournament);

}
