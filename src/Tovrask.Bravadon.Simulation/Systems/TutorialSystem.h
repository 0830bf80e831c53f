#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Changes a battle for tutorials and scripted stages. The specifications that it creates exist as long as the battle.
class TutorialSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void DisableHeroAbilities(const TeamComponent& team);
    void AddTimerTriggerToHeroAbility(const TeamComponent& team, SingleFix seconds);
    void BoostTeamStatus(const TeamComponent& team, int percentage);
    void DepleteTeamStatus(const TeamComponent& team, int percentage);
    void OverrideChampionSpecification(std::string_view championId, const ChampionSpecification& specification);

private:
    template<class T>
    T& CreateOwnSpecification();

    Filter<LogicalModifierComponent> logicalModifiersFilter = world.GetFilter<LogicalModifierComponent>();
    std::vector<std::unique_ptr<IConfigurableAsset>> ownSpecifications;
};

}
