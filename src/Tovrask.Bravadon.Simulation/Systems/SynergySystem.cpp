#include "Tovrask.Bravadon.Simulation/Systems/SynergySystem.h"

namespace Tovrask::Bravadon::Simulation
{

void SynergySystem::Init() { Listen(signals.OnPreStartBattleTriggered, &SynergySystem::OnPreStartBattleTriggered); }

void SynergySystem::OnPreStartBattleTriggered()
{
    if (Disabled)
        return;

    for (TeamComponent& team : teamsFilter)
        CreateTeamSynergies(team);
}

void SynergySystem::CreateTeamSynergies(TeamComponent& team)
{
    championListBuffer.clear();
    for (const ChampionComponent& champion : championsFilter)
        if (champion.Team == &team)
            championListBuffer.push_back(champion.Specification);

    simulationData.SynergyProvider.GetSynergiesNonAlloc(championListBuffer, synergiesDataBuffer);
    for (const SynergyData& synergy : synergiesDataBuffer.List)
        if (synergy.IsActive())
            entityFactory.CreateSynergy(synergy, team);
}

}
