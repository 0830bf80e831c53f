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
struct TournamentParametersData;
}

// Functions that calculate results and other facts from the data of a tournament.
namespace Tovrask::Bravadon::Logic
{

// Returns the opponent's battle for this round. A single battle counts for all rounds. If there are several, each
// belongs to one round, and the last one also to all later rounds. Returns null if the battle is missing. The opponent
// then does not take part in the round.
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
bool IsZombieSurvivalTournament(
    const Data::TournamentParametersData& parameters, const Config::TournamentsCatalog& tournaments);
// These functions check the player's current tournament. They return false if there is none.
bool IsInEventTournament(const Data::PlayerUserData& player);
bool IsInDungeonEventTournament(const Data::PlayerUserData& player);
bool IsInIncursionEventTournament(const Data::PlayerUserData& player);

// Returns null in tournaments without stamina.
Ref<Data::CharacterStaminaData> GetChampionStaminaData(
    const Data::TournamentData& tournament, std::string_view championId);
bool IsAnyChampionWithoutStamina(const Data::TournamentData& tournament);

// Both functions return the data that the screens show about a participant. The army is shared, not copied.
Data::TournamentPlayerData GetTournamentPlayerData(const Data::PlayerUserData& player);
Data::TournamentPlayerData GetTournamentPlayerData(
    const Data::TournamentOpponentData& opponent, Ref<Data::ArmyData> army);
Ref<Data::TournamentOpponentData> ToTournamentOpponentData(const Config::BattleStageConfig& stage);

// Returns the level that the champion fights with. If the tournament lends an army, this is the level in that army.
int GetChampionLevelInTournament(const Data::PlayerUserData& player, std::string_view championId);

const Config::TournamentCatalogEntry* GetRankedTournamentCatalogEntry(
    const Config::TournamentsCatalog& tournaments); // the first ranked tournament, or null
bool IsUserInRankedMode(const Data::PlayerUserData& player, const Config::TournamentsCatalog& tournaments);

// Returns true after two battles without a victory in the same stage of the prologue. The game then shows where the
// champions should stand.
bool ShouldRecommendFormation(const Data::PlayerUserData& player, const Data::TournamentData* tournament);

}
