#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Events.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Updates which artifacts are active. If an artifact is a curse, an event reports each change.
class ActiveArtifactSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    void MarkActiveArtifacts();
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
