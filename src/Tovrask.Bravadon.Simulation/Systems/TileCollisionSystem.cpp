#include "Tovrask.Bravadon.Simulation/Systems/TileCollisionSystem.h"

#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"

namespace Tovrask::Bravadon::Simulation
{

void TileCollisionSystem::Run()
{
    const int changes = tileCollisionComponents.Changes();
    const bool haveHazardsChanged = changes != knownChanges;
    knownChanges = changes;
    if (!haveHazardsChanged && simulationData.Lull.IsStandoff)
        return; // The champions on hazards have already been affected.

    for (auto [transform, collision] : tileCollisionComponents)
    {
        const bool isFirstPass = collision.State == ColliderState::OnCreate;
        collision.State = ColliderState::Update;
        BoardTile* tile = collision.CurrentTile;
        if (!tile || transform.Position != tile->WorldPosition) // Most hazards do not move.
            tile = simulationData.Board->GetNearestTile(transform.Position);
        if (tile)
        {
            collision.CurrentTile = tile;
            UpdateCollision(collision, isFirstPass);
        }
    }
}

void TileCollisionSystem::UpdateCollision(TileCollisionComponent& collision, bool isFirstPass)
{
    ChampionComponent* inside = GetChampionInsideCurrentTile(collision, *simulationData.Board);
    if (inside && inside == collision.CollidingChampion)
        return; // This champion has already been affected.

    collision.ResetCollisionStayModifiers(simulationData, entityFactory);
    if (!inside)
    {
        collision.CollidingChampion = nullptr;
        return;
    }

    // If the owner of the hazard has been removed, friends and enemies can no longer be distinguished.
    const bool isEnemy = collision.Instigator->IsValid() && inside->AreEnemies(*collision.Instigator);
    if (collision.Specification->OnlyEnemies && !isEnemy)
        // CollidingChampion stays the same. So if the hazard moves over a friend and back to the same enemy, this enemy
        // is not affected again. Stored battles depend on this.
        return;

    AffectChampion(collision, *inside, isFirstPass);
}

void TileCollisionSystem::AffectChampion(
    TileCollisionComponent& collision, ChampionComponent& champion, bool isFirstPass)
{
    collision.CollidingChampion = &champion;
    CreateCollisionStayModifiers(collision, champion);
    const CollisionSpecification& specification = *collision.Specification;
    entityFactory.CreateModifiers(collision.Instigator, &champion, specification.CollisionModifiers);
    if (isFirstPass)
        entityFactory.CreateModifiers(collision.Instigator, &champion, specification.OnCreateCollisionModifiers);
}

// Ignores a champion that has only reserved the tile or has just left it.
ChampionComponent* TileCollisionSystem::GetChampionInsideCurrentTile(
    const TileCollisionComponent& tileCollision, BoardComponent& board)
{
    auto* champion = tileCollision.CurrentTile->EntityInside.TryGetComponent<ChampionComponent>();
    const bool isInside = champion && board.GetNearestTile(champion->Position()) == tileCollision.CurrentTile;
    return isInside ? champion : nullptr;
}

void TileCollisionSystem::CreateCollisionStayModifiers(
    TileCollisionComponent& tileCollision, ChampionComponent& championInside)
{
    for (const ModifierSpecificationBase* specification : tileCollision.Specification->OnCollisionStayModifiers)
    {
        if (specification->Lifetime != ModifierLifetime::Endless)
            throw Base::NotSupportedException("OnCollisionStay modifiers should be Endless!");

        const Entity modifier = entityFactory.CreateModifier(tileCollision.Instigator, &championInside, specification);
        tileCollision.AddCollisionStayModifier(modifier.GetComponent<ModifierComponent>());
    }
}

}
