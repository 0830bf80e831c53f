#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Finds out which artifacts still have an effect in the battle.
class ActiveArtifactSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void FindActiveArtifacts();
    void DispatchStatusEvents(bool isActive, ArtifactComponent& artifact);

    Filter<ArtifactComponent> artifacts = world.GetFilter<ArtifactComponent>();
    Filter<ArtifactEntityComponent, ChampionComponent> artifactChampions =
        world.GetFilter<ArtifactEntityComponent, ChampionComponent>();
    Filter<ArtifactEntityComponent, TileModifierUnitComponent> artifactTileModifiers =
        world.GetFilter<ArtifactEntityComponent, TileModifierUnitComponent>();
    Filter<ArtifactEntityComponent, ModifierComponent> artifactModifiers =
        world.GetFilter<ArtifactEntityComponent, ModifierComponent>();
};

}
