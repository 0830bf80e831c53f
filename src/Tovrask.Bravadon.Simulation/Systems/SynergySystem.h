#pragma once

#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"
#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

namespace Tovrask::Bravadon::Simulation
{

// Gives each team its synergies, once, just before the battle.
class SynergySystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    bool Disabled = false;

    void Init() override;

private:
    void OnPreStartBattleTriggered();
    void CreateTeamSynergies(TeamComponent& team);

    Filter<ChampionComponent> championsFilter = world.GetFilter<ChampionComponent>();
    Filter<TeamComponent> teamsFilter = world.GetFilter<TeamComponent>();
    std::vector<const ChampionSpecification*> championListBuffer;
    SynergiesData synergiesDataBuffer;
};

}
