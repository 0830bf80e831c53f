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
        const bool isActive = std::exchange(artifact.WillStayActive, false);
        if (isActive != artifact.IsActive)
            DispatchStatusEvents(isActive, artifact);
        artifact.IsActive = isActive;
    }
}

// An artifact is active if it has a living minion, a hazard or a modifier that it created at the start of the battle.
void ActiveArtifactSystem::FindActiveArtifacts()
{
    for (auto [origin, champion] : artifactChampions)
        origin.InstigatorArtifact->WillStayActive |= !champion.IsDead();
    for (auto [origin, unit] : artifactTileModifiers)
        origin.InstigatorArtifact->WillStayActive = true;
    for (auto [origin, modifier] : artifactModifiers)
        if (!origin.InstigatorArtifact->WillStayActive) // saves most calls of IsAlive
            origin.InstigatorArtifact->WillStayActive = modifier.IsAlive();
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
