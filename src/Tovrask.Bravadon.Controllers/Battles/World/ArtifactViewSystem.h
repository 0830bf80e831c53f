#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Events.h"

namespace Tovrask::Bravadon::Config
{
struct ArtifactViewConfig;
}

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows artifacts when they take effect: on the champion that gets the artifact, or at the position of a curse.
class ArtifactViewSystem : public ViewSystemBase
{
public:
    ArtifactViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider);

    void Prewarm(); // Loads the views of all artifacts in the battle.

protected:
    void OnRun() override;

private:
    void TriggerArtifactApplied(const Simulation::ArtifactAppliedEventComponent& applied);
    void ShowChampionArtifactApplied(
        const Simulation::ArtifactComponent& artifact, const Simulation::ChampionComponent& champion);
    void ShowArtifactApplied(const Simulation::ArtifactComponent& artifact, Host::Vector3 position);
    Host::Vector3 PlaceOfCurse(const Simulation::ArtifactComponent& artifact) const;
    const Config::ArtifactViewConfig& ViewConfigOf(const Simulation::ArtifactComponent& artifact);

    const Simulation::Filter<Simulation::ArtifactComponent> artifacts =
        world.GetFilter<Simulation::ArtifactComponent>();
    const Simulation::Filter<Simulation::ArtifactAppliedEventComponent> appliedArtifacts =
        world.GetFilter<Simulation::ArtifactAppliedEventComponent>();
};

}
