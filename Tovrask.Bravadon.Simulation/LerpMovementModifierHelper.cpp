#include "Tovrask.Bravadon.Simulation/LerpMovementModifierHelper.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"

namespace Tovrask::Bravadon::Simulation
{
void LerpMovementModifierHelper::SetupLerpMovement(
    ChampionComponent& champion, BoardTile& targetTile, Fix duration, const BoardTile* lookAtTile)
{
    const PathComponent& path = OverridePathfinding(champion, targetTile);
    champion.Transform->LookAt(targetTile.WorldPosition);

    LerpMovementComponent& lerpMovement = champion.Entity.AddOrGetComponent<LerpMovementComponent>();
    lerpMovement.OriginPosition = path.OriginTile->WorldPosition;
    lerpMovement.TargetPosition = targetTile.WorldPosition;
    if (lookAtTile)
    {
        lerpMovement.ShouldLookAtTarget = true;
        lerpMovement.LookAtPosition = lookAtTile->WorldPosition;
        lerpMovement.InitialForward = champion.Transform->Forward;
    }
    lerpMovement.Duration = lerpMovement.RemainingTime = duration;
    champion.Entity.GetComponent<MovementComponent>().InitialDelay = duration;
}

PathComponent& LerpMovementModifierHelper::OverridePathfinding(ChampionComponent& champion, BoardTile& targetTile)
{
    PathComponent& path = *champion.Pathfinding;
    path.IsEnabled = false;
    path.SetOriginTargetTiles(path.OriginTile, &targetTile);
    targetTile.EntityInside = champion.Entity;
    return path;
}

void LerpMovementModifierHelper::UpdateLerpMovement(ChampionComponent& champion)
{
    champion.Status.AddImmunity(StatusEffects::Knockup);
    champion.Pathfinding->IsEnabled = false;
    champion.Entity.GetComponent<MovementComponent>().InitialDelay = Fix::_0_5;
}

void LerpMovementModifierHelper::DisableLerpMovement(ChampionComponent* champion)
{
    if (!champion)
        return;

    PathComponent& path = *champion->Pathfinding;
    champion->Status.RemoveImmunity(StatusEffects::Knockup);
    path.IsEnabled = true;
    path.NextPathTile->EntityInside = champion->Entity;
    champion->Transform->Position = path.NextPathTile->WorldPosition;
    champion->Entity.GetComponent<MovementComponent>().InitialDelay = Fix::Zero;

    auto* lerpMovement = champion->Entity.TryGetComponent<LerpMovementComponent>();
    if (lerpMovement && lerpMovement->RemainingTime > Fix::Zero)
        lerpMovement->RemainingTime = Fix::Zero; // Or the rest of it would carry the champion back.
}
}
