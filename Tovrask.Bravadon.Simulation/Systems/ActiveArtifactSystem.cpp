#include "Tovrask.Bravadon.Simulation/Systems/ActiveArtifactSystem.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/ArtifactSpecification.h"

namespace Tovrask::Bravadon::Simulation
{
void ActiveArtifactSystem::Run()
{
    for (ArtifactComponent& artifact : artifacts)
    {
        const bool isActive = HasActiveEntity(artifact);
        if (isActive != artifact.IsActive)
            DispatchStatusEvents(isActive, artifact);
        artifact.IsActive = isActive;
    }
}

bool ActiveArtifactSystem::HasActiveEntity(const ArtifactComponent& artifact) const
{
    // Most have a modifier at work.
    return HasActiveModifier(artifact) || HasActiveMinion(artifact) || HasActiveTileModifier(artifact);
}

bool ActiveArtifactSystem::HasActiveMinion(const ArtifactComponent& artifact) const
{
    for (auto [origin, champion] : artifactChampions)
        if (origin.InstigatorArtifact == &artifact && !champion.IsDead())
            return true;

    return false;
}

bool ActiveArtifactSystem::HasActiveTileModifier(const ArtifactComponent& artifact) const
{
    for (auto [origin, unit] : artifactTileModifiers)
        if (origin.InstigatorArtifact == &artifact)
            return true;

    return false;
}

bool ActiveArtifactSystem::HasActiveModifier(const ArtifactComponent& artifact) const
{
    for (auto [origin, modifier] : artifactModifiers)
        if (origin.InstigatorArtifact == &artifact && modifier.IsAlive())
            return true;

    return false;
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
