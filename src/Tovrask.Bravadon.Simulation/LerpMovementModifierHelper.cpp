#include "Tovrask.Bravadon.Simulation/LerpMovementModifierHelper.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"

namespace Tovrask::Bravadon::Simulation
{

void LerpMovementModifierHelper::SetupLerpMovement(ChampionComponent& champion, BoardTile& targetTile, Fix duration,
    const Entity& modifier, const BoardTile* lookAtTile)
{
    OverridePathfinding(champion, targetTile, modifier);
    champion.Transform->LookAt(targetTile.WorldPosition);

    LerpMovementComponent& lerpMovement = champion.Entity.AddOrGetComponent<LerpMovementComponent>();
    lerpMovement.OriginPosition = champion.Position();
    lerpMovement.TargetPosition = targetTile.WorldPosition;
    // Without a `lookAtTile`, these three values of an earlier movement stay. Battles depend on this.
    if (lookAtTile)
    {
        lerpMovement.ShouldLookAtTarget = true;
        lerpMovement.LookAtPosition = lookAtTile->WorldPosition;
        lerpMovement.InitialForward = champion.Transform->Forward;
    }
    lerpMovement.Duration = lerpMovement.RemainingTime = duration;
    champion.Entity.GetComponent<MovementComponent>().InitialDelay = duration;
}

void LerpMovementModifierHelper::OverridePathfinding(
    ChampionComponent& champion, BoardTile& targetTile, const Entity& modifier)
{
    PathComponent& path = *champion.Pathfinding;
    path.Carrier = modifier;
    path.IsEnabled = false;
    path.SetOriginTargetTiles(path.OriginTile, &targetTile);
    targetTile.EntityInside = champion.Entity;
}

void LerpMovementModifierHelper::UpdateLerpMovement(ChampionComponent& champion)
{
    champion.Status.AddImmunity(StatusEffects::Knockup); // lasts until ModifierSystem resets the status
    champion.Pathfinding->IsEnabled = false;
    champion.Entity.GetComponent<MovementComponent>().InitialDelay = Fix::_0_5; // The next update renews this delay.
}

bool LerpMovementModifierHelper::IsCarriedByOther(const ChampionComponent& champion, const Entity& modifier)
{
    const Entity& carrier = champion.Pathfinding->Carrier;
    return carrier != modifier && carrier.IsValidAndAlive();
}

void LerpMovementModifierHelper::DisableLerpMovement(ChampionComponent* champion, const Entity& modifier)
{
    if (!champion || IsCarriedByOther(*champion, modifier))
        return;

    // Undoes UpdateLerpMovement, which is called even if the modifier does not carry the champion.
    PathComponent& path = *champion->Pathfinding;
    champion->Status.RemoveImmunity(StatusEffects::Knockup);
    path.IsEnabled = true;
    champion->Entity.GetComponent<MovementComponent>().InitialDelay = Fix::Zero;
    if (path.Carrier != modifier)
        return; // The movement never began, or another effect has ended it, for example a teleport.

    StopLerpMovement(*champion);
    if (champion->IsDead())
        return; // A dead champion stays where it fell.

    path.NextPathTile->EntityInside = champion->Entity;
    champion->Transform->Position = path.NextPathTile->WorldPosition;
}

void LerpMovementModifierHelper::StopLerpMovement(ChampionComponent& champion)
{
    champion.Pathfinding->Carrier = {};
    auto* lerpMovement = champion.Entity.TryGetComponent<LerpMovementComponent>();
    // The time of a finished movement must not change, because the hash of the battle contains this time.
    if (lerpMovement && lerpMovement->RemainingTime > Fix::Zero)
        lerpMovement->RemainingTime = Fix::Zero;
}

PathComponent& LerpMovementModifierHelper::ResetPathfinding(ChampionComponent& champion)
{
    champion.Pathfinding->IsEnabled = true;
    return *champion.Pathfinding;
}

}
