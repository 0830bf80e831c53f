#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"
#include "Tovrask.Bravadon.Logic/Battles/BattleStateModel.h"
#include "Tovrask.Bravadon.Simulation.Balancing/ReplayPlayer.h"
#include "Tovrask.Bravadon.Simulation/Components/Actors.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"

namespace Tovrask::Bravadon::Logic::Testing
{

// Saves the damage of a battle that has ended. A draw counts as a defeat. The player is team A.
inline Data::BattleOverData RecordBattle(const BattleStateModel& model, Simulation::ReplayPlayer& battle)
{
    auto& world = battle.BattleSimulation.SimulationSystemData;
    const Simulation::TeamComponent* winner = world.GameModeStatus->WinningTeam;
    BattleDetailsParameters::Champions survivors;
    for (Simulation::ChampionComponent& champion : GetAllChampions(world.EcsWorld))
        if (winner && winner->IsTeamMember(champion) && !champion.IsDead() && !champion.IsMinion())
            survivors.push_back(&champion);

    Data::BattleOverData result{.PlayerWon = winner == battle.TeamA, .WasDraw = !winner};
    if (winner)
        result.BattleDamage = model.GetHeroBattleDamage(result.PlayerWon, survivors);
    model.SaveBattleDamageDetails({
        .Result = result.PlayerWon ? Data::BattleResult::Won : Data::BattleResult::Lost,
        .BattleDamage = result.BattleDamage,
    });
    return result;
}

}
