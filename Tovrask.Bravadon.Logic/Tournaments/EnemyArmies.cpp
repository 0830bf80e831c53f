#include "Tovrask.Bravadon.Logic/Tournaments/EnemyArmies.h"

#include "Tovrask.Bravadon.BackendConfigs/Onboarding/PrologueBackendConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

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

// Opponents store their armies as they placed them: on the lower half.
void MoveToUpperHalf(ArmyData& army, const Simulation::BoardSpecification& board)
{
    const auto isOnLowerHalf = [&](const auto& champion) { return champion->Position->Y < board.Height / 2; };
    if (std::ranges::all_of(army.Champions, isOnLowerHalf))
        army.SwapChampions(MirrorFormation(army, board)->Champions);
}

// The same again when the round is resumed.
const RiggedPvpBackendBattle& ChooseBattle(const TournamentData& tournament, const Config::PrologueConfig& prologue)
{
    std::vector<const RiggedPvpBackendBattle*> battles = prologue.firstTournamentBattlesJson;
    const auto isOfRound = [&](const auto* battle) { return battle->RoundNumber == tournament.NumberOfCurrentRound; };
    if (std::ranges::any_of(battles, isOfRound))
        std::erase_if(battles, [&](const auto* battle) { return !isOfRound(battle); });
    if (battles.empty())
        throw InvalidOperationException("There are no battles for the first tournament.");
    return *battles[std::hash<std::string>()(tournament.Id) % battles.size()];
}
}

Ref<ArmyData> GetEnemyArmy(const TournamentData& tournament, const Simulation::BoardSpecification& board)
{
    const Ref<BattleData> battle = GetCurrentBattle(tournament);
    if (!battle)
        return nullptr;

    MoveToUpperHalf(*battle->Army, board);
    return battle->Army;
}

Ref<ArmyData> GetRiggedEnemyArmy(const TournamentData& tournament, const Simulation::BoardSpecification& board,
    const Config::PrologueConfig& prologue)
{
    const Ref<BattleData> battle = GetCurrentBattle(tournament);
    if (!battle)
        return nullptr;

    const RiggedPvpBackendBattle& rigged = ChooseBattle(tournament, prologue);
    ArmyData& army = *battle->Army;
    army.RemoveAllChampions();
    for (const auto& placed : rigged.ChampionsList)
    {
        const auto champion = New<PlacedChampionData>();
        champion->Id = placed->ChampionId;
        champion->Level = placed->Level;
        champion->Position = New<ChampionPositionData>(placed->PositionX, placed->PositionY);
        army.AddChampion(champion);
    }
    army.Hero->Id = rigged.HeroId;
    army.Hero->Level = rigged.HeroLevel;
    MoveToUpperHalf(army, board);
    return battle->Army;
}
}
