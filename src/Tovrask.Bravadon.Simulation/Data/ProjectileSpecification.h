#pragma once

#include "Tovrask.Bravadon.Simulation/Data/IConfigurableAsset.h"

namespace Tovrask::Bravadon::Simulation
{

struct ModifierSpecificationBase;

// A plain projectile. Also the base of the other kinds of projectiles.
struct ProjectileSpecification : IConfigurableAsset
{
    SingleFix Speed;
    std::vector<const ModifierSpecificationBase*> CollisionModifiers;         // For enemies on the way.
    std::vector<const ModifierSpecificationBase*> FriendlyCollisionModifiers; // For allies on the way.
    std::vector<const ModifierSpecificationBase*> DestructionModifiers;       // For the target.
    bool IsSpecial = false;
    bool DestroyOnHit = false;
    bool FollowTarget = false;
    int32_t RicochetAmount = 0;
    bool RicochetToNearest = false; // flies on to the enemy nearest to the shooter; if false, to a random enemy
    SingleFix DamageDelay;
    SingleFix DestructionDelay;

    RECORD_TYPE

    virtual void OnCollideWithEnemy(
        ProjectileComponent& projectile, SimulationSystemData& simulationData, ChampionComponent* target) const;
    virtual void OnHit(ProjectileComponent& projectile, SimulationSystemData& simulationData) const;
    virtual void OnDestroy(ProjectileComponent& projectile, SimulationSystemData& simulationData) const;
};

// Deals its damage when and where it is destroyed.
struct ExplosiveProjectileSpecification : ProjectileSpecification
{
    SingleFix ExplosionRange; // In tiles.
    SingleFix ExplosionCenterDamagePercentage;
    SingleFix ExplosionAreaDamagePercentage;

    RECORD_TYPE

    void OnHit(ProjectileComponent&, SimulationSystemData&) const override;
    void OnDestroy(ProjectileComponent&, SimulationSystemData&) const override;
};

// Damages the enemies on its way. Each hit does less damage than the hit before, until a hit does no damage.
struct MultiHitProjectileSpecification : ProjectileSpecification
{
    SingleFix DamageReductionPercentagePerHit;

    RECORD_TYPE

    void OnCollideWithEnemy(ProjectileComponent&, SimulationSystemData&, ChampionComponent*) const override;
    void OnHit(ProjectileComponent&, SimulationSystemData&) const override;
};

// Gives its target health and mana instead of damage.
struct BuffProjectileSpecification : ProjectileSpecification
{
    RECORD_TYPE

    void OnHit(ProjectileComponent&, SimulationSystemData&) const override;
};

}
