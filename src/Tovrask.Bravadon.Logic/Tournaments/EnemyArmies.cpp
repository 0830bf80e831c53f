#include "Tovrask.Bravadon.Logic/Tournaments/EnemyArmies.h"

#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::RiggedPvpBackendBattle;

namespace
{

Ref<BattleData> GetCurrentBattle(const TournamentData& tournament)
{
    const Ref<TournamentOpponentData>& opponent = tournament.CurrentOpponent;
    return opponent ? GetBattleForRound(*opponent, tournament.NumberOfCurrentRound) : nullptr;
}

Ref<ArmyData> MoveToUpperHalf(Ref<ArmyData> army, const Simulation::BoardSpecification& board)
{
    if (StandsOnLowerHalf(*army, board))
        army->SwapChampions(MirrorFormation(*army, board)->Champions);
    return army;
}

// Each round gets a random battle. If the round is resumed, it gets the same battle again, also on another device.
const RiggedPvpBackendBattle& ChooseBattle(const TournamentData& tournament, const Config::PrologueConfig& prologue)
{
    std::vector<const RiggedPvpBackendBattle*> battles = prologue.firstTournamentBattlesJson;
    const auto isOfRound = [&](const auto* battle) { return battle->RoundNumber == tournament.NumberOfCurrentRound; };
    // If the configuration has no battle for this round, the battles of all rounds can be drawn.
    if (std::ranges::any_of(battles, isOfRound))
        std::erase_if(battles, [&](const auto* battle) { return !isOfRound(battle); });
    if (battles.empty())
        throw InvalidOperationException("There are no battles for the first tournament.");

    const std::string round = tournament.Id + std::to_string(tournament.NumberOfCurrentRound);
    return *battles[static_cast<uint32_t>(Simulation::HashOf(std::string_view(round))) % battles.size()];
}

}

bool StandsOnLowerHalf(const ArmyData& army, const Simulation::BoardSpecification& board)
{
    return std::ranges::all_of(
        army.Champions, [&](const auto& placed) { return placed->Position->Y < board.Height / 2; });
}

Ref<ArmyData> GetEnemyArmy(const TournamentData& tournament, const Simulation::BoardSpecification& board)
{
    const Ref<BattleData> battle = GetCurrentBattle(tournament);
    return battle ? MoveToUpperHalf(battle->Army, board) : nullptr;
}

Ref<ArmyData> RigEnemyArmy(const TournamentData& tournament, const Simulation::BoardSpecification& board,
    const Config::PrologueConfig& prologue)
{
    const Ref<BattleData> battle = GetCurrentBattle(tournament);
    if (!battle)
        return nullptr;

    const RiggedPvpBackendBattle& rigged = ChooseBattle(tournament, prologue);
    ArmyData& army = *battle->Army;
    army.RemoveAllChampions();
    for (const auto& placed : rigged.ChampionsList)
        army.AddChampion(New<PlacedChampionData>(
            placed->ChampionId, placed->Level, New<ChampionPositionData>(placed->PositionX, placed->PositionY)));
    if (!rigged.HeroId.empty())
        army.Hero->Id = rigged.HeroId;
    army.Hero->Level = rigged.HeroLevel;
    return MoveToUpperHalf(battle->Army, board);
}

Config::StageStatsAdjustments GetStageEnemyAdjustments(const Config::BattleStageConfig& stage, int x, int y)
{
    const auto findChampionAt = [&](const Config::BoardPlace& place)
    { return std::ranges::find(stage.champions, place, &Config::StageChampionPlaced::position); };

    const Simulation::BoardSpecification& board = Need(stage.arena).BoardSpecification();
    auto champion = findChampionAt({x, y});
    if (champion == stage.champions.end()) // GetEnemyArmy may have moved the champions to the other half of the board.
        champion = findChampionAt({board.Width - 1 - x, board.Height - 1 - y});
    if (champion == stage.champions.end())
        return stage.opponentStatsAdjustments;
    return stage.GetEnemyChampionAdjustments(static_cast<int>(champion - stage.champions.begin()));
}

Ref<ArmyData> EnemyArmyProvider::GetArmy(const TournamentData& tournament, const Config::PrologueConfig& prologue)
{
    switch (ProviderType)
    {
    case ArmyProviderType::Random:
        return MoveToUpperHalf(randomArmyProvider.GetArmy(), board);
    case ArmyProviderType::Freestyle:
        if (!savedArmy)
            throw InvalidOperationException("You have to save the army first.");
        return MoveToUpperHalf(savedArmy, board);
    case ArmyProviderType::Tournament:
        return GetEnemyArmy(tournament, board);
    case ArmyProviderType::Rigged:
        return RigEnemyArmy(tournament, board, prologue);
    }
    throw ArgumentOutOfRangeException("ProviderType");
}

void EnemyArmyProvider::SaveArmy(Ref<ArmyData> army)
{
    if (ProviderType != ArmyProviderType::Freestyle)
        throw InvalidOperationException("Only a freestyle opponent keeps an army.");
    savedArmy = std::move(army);
}

}
