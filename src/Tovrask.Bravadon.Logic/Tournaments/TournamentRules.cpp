#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

#include "Tovrask.Bravadon.Config/Battles/BattleCatalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Opponents/OpponentsGenerator.h"
#include "Tovrask.Bravadon.Simulation/Data/GameModeSpecification.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

Ref<ArmyData> CreateStageArmy(const Config::BattleStageConfig& stage)
{
    constexpr float MaxHealthOfHero = 100;

    const auto army = New<ArmyData>();
    for (const Config::StageChampionPlaced& placed : stage.champions)
    {
        if (placed.champion)
            army->AddChampion(New<PlacedChampionData>(
                placed.champion->id, placed.level, New<ChampionPositionData>(placed.position.x, placed.position.y)));
    }
    army->Hero = New<HeroData>(Need(stage.hero.heroEntry).id, stage.hero.level);
    army->Hero->HealthRatio = 1;
    army->Hero->MaxHealth = MaxHealthOfHero;
    return army;
}

}

Ref<BattleData> GetBattleForRound(const TournamentOpponentData& opponent, int roundNumber)
{
    const auto& battles = opponent.Battles;
    if (battles.empty())
        throw ArgumentException("Opponent has no battles", "Battles");
    if (battles.size() == 1)
        return battles.front(); // The opponent fights with the same army in every round.

    // In later rounds, the opponent repeats the last battle.
    const int round = std::min(roundNumber, static_cast<int>(battles.size()));
    for (const Ref<BattleData>& battle : battles)
        if (battle->NumberOfCurrentRound == round)
            return battle;
    return nullptr; // The opponent does not take part in this round.
}

Ref<HeroData> GetHeroForRound(const TournamentOpponentData& opponent, int roundNumber)
{
    const Ref<BattleData> battle = GetBattleForRound(opponent, roundNumber);
    return battle && battle->Army ? battle->Army->Hero : nullptr;
}

bool IsAliveInRound(const TournamentOpponentData& opponent, int roundNumber)
{
    const Ref<HeroData> hero = GetHeroForRound(opponent, roundNumber);
    return hero && hero->HealthRatio > 0;
}

Ref<TournamentOpponentData> GetOpponentById(const TournamentData& tournament, std::string_view id)
{
    for (const Ref<TournamentOpponentData>& opponent : tournament.Opponents)
        if (opponent->Id == id)
            return opponent;
    return nullptr;
}

List<Ref<TournamentOpponentData>> GetAliveOpponentsForRound(const TournamentData& tournament, int roundNumber)
{
    List<Ref<TournamentOpponentData>> alive;
    for (const Ref<TournamentOpponentData>& opponent : tournament.Opponents)
        if (IsAliveInRound(*opponent, roundNumber))
            alive.Add(opponent);
    return alive;
}

int GetTournamentEndPlayerPlacement(const TournamentData& tournament)
{
    return 1 + static_cast<int>(GetAliveOpponentsForRound(tournament, tournament.NumberOfCurrentRound).size());
}

bool DidPlayerWinTournament(const TournamentData& tournament)
{
    return GetTournamentEndPlayerPlacement(tournament) == 1;
}

BattleResults GetBattleResults(const TournamentData& tournament)
{
    BattleResults results;
    for (const Ref<BattleStatisticsData>& battle : tournament.Battles)
    {
        results.NumberOfWins += battle->Result == BattleResult::Won;
        results.NumberOfDraws += battle->Result == BattleResult::Draw;
        results.NumberOfLosses += battle->Result == BattleResult::Lost;
    }
    return results;
}

bool IsEventTournament(const TournamentData& tournament) { return !tournament.Parameters->EventId.empty(); }

bool IsDungeonEventTournament(const TournamentData& tournament, const Ref<EventsData>& events)
{
    return IsDungeonEventInProgress(events) && tournament.Parameters->EventId == events->EventInProgress;
}

bool IsIncursionEventTournament(const TournamentData& tournament, const Ref<EventsData>& events)
{
    return IsEventTournament(tournament) && IsIncursionEvent(GetEventInProgress(events).Get());
}

bool IsZombieSurvivalTournament(
    const TournamentParametersData& parameters, const Config::TournamentsCatalog& tournaments)
{
    const Config::TournamentCatalogEntry* type = tournaments.GetEntry(parameters.TournamentTypeId);
    const auto* specification =
        type && type->gameModeSystem ? type->gameModeSystem->gameModeSpecificationConfig : nullptr;
    return specification && specification->Kind() == Simulation::GameModeKind::ZombieHorde;
}

bool IsInEventTournament(const PlayerUserData& player)
{
    const Ref<TournamentData> tournament = player.CurrentTournament();
    return tournament && IsEventTournament(*tournament);
}

bool IsInDungeonEventTournament(const PlayerUserData& player)
{
    const Ref<TournamentData> tournament = player.CurrentTournament();
    return tournament && IsDungeonEventTournament(*tournament, player.Events);
}

bool IsInIncursionEventTournament(const PlayerUserData& player)
{
    const Ref<TournamentData> tournament = player.CurrentTournament();
    return tournament && IsIncursionEventTournament(*tournament, player.Events);
}

Ref<CharacterStaminaData> GetChampionStaminaData(const TournamentData& tournament, std::string_view championId)
{
    const Ref<CharacterStaminaData>* stamina = tournament.ChampionsStamina.TryGet(championId);
    return stamina ? *stamina : nullptr;
}

bool IsAnyChampionWithoutStamina(const TournamentData& tournament)
{
    return std::ranges::any_of(
        tournament.ChampionsStamina, [](const auto& champion) { return champion.value->Current < 1; });
}

TournamentPlayerData GetTournamentPlayerData(const PlayerUserData& player)
{
    TournamentPlayerData data;
    data.IsCurrentPlayer = true;
    data.User = Clone(player.User);
    data.Army = player.Army;
    data.RankId = player.ClassicRank()->RankId;
    return data;
}

TournamentPlayerData GetTournamentPlayerData(const TournamentOpponentData& opponent, Ref<ArmyData> army)
{
    TournamentPlayerData data;
    data.Id = opponent.Id;
    data.User = Clone(opponent.User);
    data.Army = std::move(army);
    data.RankId = opponent.RankId;
    data.SocialId = opponent.SocialId;
    data.AvatarId = opponent.AvatarId;
    data.FrameId = opponent.AvatarFrameId;
    return data;
}

Ref<TournamentOpponentData> ToTournamentOpponentData(const Config::BattleStageConfig& stage)
{
    const auto battle = New<BattleData>();
    battle->NumberOfCurrentRound = 1;
    battle->Army = CreateStageArmy(stage);

    const auto opponent = New<TournamentOpponentData>();
    opponent->Id = stage.id;
    opponent->User = NewUserNamedAfterHero(Need(stage.hero.heroEntry));
    opponent->User->FlagShortCode = "NF"; // No flag.
    opponent->Battles.Add(battle);
    return opponent;
}

int GetChampionLevelInTournament(const PlayerUserData& player, std::string_view championId)
{
    const Ref<TournamentData> tournament = player.CurrentTournament();
    const Ref<ArmyCollectionData> lent = tournament ? tournament->Parameters->CustomArmyCollection : nullptr;
    if (!lent)
        return GetChampionLevel(player, championId);

    for (const Ref<ArmyCharacterData>& champion : lent->Champions)
        if (champion->Id == championId)
            return champion->Level;
    throw InvalidOperationException("The tournament does not lend " + std::string(championId) + ".");
}

const Config::TournamentCatalogEntry* GetRankedTournamentCatalogEntry(const Config::TournamentsCatalog& tournaments)
{
    const auto ranked = std::ranges::find_if(tournaments.entries, &Config::TournamentCatalogEntry::IsRanked);
    return ranked == tournaments.entries.end() ? nullptr : *ranked;
}

bool IsUserInRankedMode(const PlayerUserData& player, const Config::TournamentsCatalog& tournaments)
{
    const Config::TournamentCatalogEntry* ranked = GetRankedTournamentCatalogEntry(tournaments);
    return ranked && ranked->id == player.TournamentTypeId();
}

bool ShouldRecommendFormation(const PlayerUserData& player, const TournamentData* tournament)
{
    return tournament && tournament->IsOfPrologue() && player.Onboarding->PrologueStageAttempt > 1;
}

}
