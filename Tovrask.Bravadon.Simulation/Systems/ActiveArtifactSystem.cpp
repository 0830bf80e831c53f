#include "Tovrask.Bravadon.Simulation/Systems/ActiveArtifactSystem.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
void ActiveArtifactSystem::Run()
{
    FindActiveArtifacts();
    for (ArtifactComponent& artifact : artifacts)
    {
        const bool isActive = std::ranges::find(activeArtifacts, &artifact) != activeArtifacts.end();
        if (isActive != artifact.IsActive)
            DispatchStatusEvents(isActive, artifact);
        artifact.IsActive = isActive;
    }
}

// Those with a living minion, a hazard or a modifier in the battle.
void ActiveArtifactSystem::FindActiveArtifacts()
{
    activeArtifacts.clear();
    const auto add = [this](const ArtifactEntityComponent& origin)
    {
        if (activeArtifacts.empty() || activeArtifacts.back() != origin.InstigatorArtifact)
            activeArtifacts.push_back(origin.InstigatorArtifact);
    };
    for (auto [origin, champion] : artifactChampions)
        if (!champion.IsDead())
            add(origin);
    for (auto [origin, unit] : artifactTileModifiers)
        add(origin);
    for (auto [origin, modifier] : artifactModifiers)
        if (modifier.IsAlive())
            add(origin);
}

void ActiveArtifactSystem::DispatchStatusEvents(bool isActive, ArtifactComponent& artifact)
{
    if (!IsKind(artifact.ArtifactSpecification->ArtifactType, ArtifactKind::Curse))
        return;

    if (isActive)
        entityFactory.CreateArtifactActivatedEvent(artifact);
    else
        entityFactory.CreateArtifactDeactivatedEvent(artifact);
}
}
