#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ModifierSpecificationBase;

// What a hazard does to the champions that it touches.
struct CollisionSpecification : IConfigurableAsset
{
    std::vector<const ModifierSpecificationBase*> OnCreateCollisionModifiers;
    std::vector<const ModifierSpecificationBase*> CollisionModifiers;
    std::vector<const ModifierSpecificationBase*> OnCollisionStayModifiers; // Removed when the champion leaves.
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
    SingleFix RandomizeDirectionCooldown; // Seconds until the hazard turns towards the enemies again.
    // In tiles. If the hazard is closer than this to the enemies' center, it does not turn towards the enemies.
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
