#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ModifierSpecificationBase;

// What a tile unit does to the champions it touches.
struct CollisionSpecification : IConfigurableAsset
{
    std::vector<const ModifierSpecificationBase*> OnCreateCollisionModifiers;
    std::vector<const ModifierSpecificationBase*> CollisionModifiers;
    std::vector<const ModifierSpecificationBase*> OnCollisionStayModifiers; // End when the champion leaves.
    bool OnlyEnemies = false;

    RECORD_TYPE
};

struct TileModifierMovementSpecification : IConfigurableAsset
{
    RECORD_TYPE

    virtual void Setup(Entity entity, ModifierActorDataComponent* instigator) const = 0;
};

struct EnemyCentroidTileModifierMovementSpecification : TileModifierMovementSpecification
{
    SingleFix Speed;
    SingleFix RandomizeDirectionCooldown; // Seconds between two turns towards the enemies.
    // In tiles. If the unit is closer than this to the enemies' center, it does not turn.
    SingleFix TargetCentroidDistance;

    RECORD_TYPE

    void Setup(Entity entity, ModifierActorDataComponent* instigator) const override;
};

// A hazard that lies on a tile or roams over the board, and changes the champions it touches.
struct TileModifierUnitSpecification : IConfigurableAsset
{
    const Simulation::TileModifierMovementSpecification* TileModifierMovementSpecification = nullptr;
    const Simulation::CollisionSpecification* CollisionSpecification = nullptr;

    RECORD_TYPE
};

}
