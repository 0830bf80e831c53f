#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{
// Keeps the score, and ends the battle one second after it has been decided.
class GameModeSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void PreInit() override;
    void Run() override;
    void Destroy() override;

private:
    void UpdateTeamsStatus();
    void UpdateTeamChampionsAliveCount(TeamComponent& team);
    void UpdateGameModeStatus();
    void UpdateWinningTeam();
    TeamComponent* GetLosingTeam() const;
    void OnChampionDied(ChampionComponent& champion);
    void OnChampionDamage(const Damage& damage);
    void OnSimulationStateChanged(SimulationState newState);

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<TeamComponent> teamsFilter = world.GetFilter<TeamComponent>();
    Fix battleEndTimer;
};
}
