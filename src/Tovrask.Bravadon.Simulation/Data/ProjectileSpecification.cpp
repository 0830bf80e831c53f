#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

using ProjectileSpecificationClasses = Classes<ProjectileSpecification, ExplosiveProjectileSpecification,
    MultiHitProjectileSpecification, BuffProjectileSpecification>;
RECORD_FAMILY(ProjectileSpecification, IConfigurableAsset, ProjectileSpecificationClasses, FIELD(Speed),
    FIELD(CollisionModifiers), FIELD(FriendlyCollisionModifiers), FIELD(DestructionModifiers), FIELD(IsSpecial),
    FIELD(DestroyOnHit), FIELD(FollowTarget), FIELD(RicochetAmount), FIELD(RicochetToNearest), FIELD(DamageDelay),
    FIELD(DestructionDelay))

RECORD(ExplosiveProjectileSpecification, ProjectileSpecification, FIELD(ExplosionRange),
    FIELD(ExplosionCenterDamagePercentage), FIELD(ExplosionAreaDamagePercentage))

RECORD(MultiHitProjectileSpecification, ProjectileSpecification, SIGNED(DamageReductionPercentagePerHit))

RECORD(BuffProjectileSpecification, ProjectileSpecification)

void ProjectileSpecification::OnCollideWithEnemy(
    ProjectileComponent& projectile, SimulationSystemData&, ChampionComponent*) const
{
    ++projectile.EnemyHitCounter;
}

void ProjectileSpecification::OnHit(ProjectileComponent& projectile, SimulationSystemData& simulationData) const
{
    simulationData.DamageSystem->ApplyDamage(projectile.DamageHit);
}

void ProjectileSpecification::OnDestroy(ProjectileComponent&, SimulationSystemData&) const {}

void ExplosiveProjectileSpecification::OnHit(ProjectileComponent&, SimulationSystemData&) const {}

void ExplosiveProjectileSpecification::OnDestroy(
    ProjectileComponent& projectile, SimulationSystemData& simulationData) const
{
    const FixVec2 position = projectile.Entity.GetComponent<TransformComponent>().Position;
    const BoardTile* center = simulationData.Board->GetNearestTile(position);
    if (!center)
        return; // An explosion outside the board harms nobody.

    // An explosion deals only the damage of the attack. It does not apply the attack's modifiers.
    const Damage damage = projectile.DamageHit.Damage;
    for (ChampionComponent& champion : GetAllChampions(simulationData.EcsWorld))
    {
        if (!damage.Instigator->AreEnemies(champion) ||
            TileDistanceProvider::Chebyshev(*center, *champion.Tile) > ExplosionRange)
            continue;

        Damage explosion = damage;
        explosion.Target = &champion;
        explosion.Amount = FixedPoint::MultiplyByPercentage(
            damage.Amount, champion.Tile == center ? ExplosionCenterDamagePercentage : ExplosionAreaDamagePercentage);
        simulationData.DamageSystem->ApplyDamage({.Damage = explosion});
    }
}

void MultiHitProjectileSpecification::OnCollideWithEnemy(
    ProjectileComponent& projectile, SimulationSystemData& simulationData, ChampionComponent* target) const
{
    const SingleFix previousHits = projectile.EnemyHitCounter++;
    const SingleFix reduction = DamageReductionPercentagePerHit;
    if (reduction > SingleFix::Zero && previousHits >= SingleFix(100) / reduction)
        return; // Earlier hits have used up the damage.

    DamageHit hit = projectile.DamageHit;
    hit.Damage.Target = target;
    hit.Damage.Amount = FixedPoint::BoostedBy(hit.Damage.Amount, -reduction * previousHits);
    simulationData.DamageSystem->ApplyDamage(hit);
}

void MultiHitProjectileSpecification::OnHit(ProjectileComponent&, SimulationSystemData&) const {}

void BuffProjectileSpecification::OnHit(ProjectileComponent& projectile, SimulationSystemData& simulationData) const
{
    if (!Is<ChampionComponent>(projectile.Instigator()))
        throw Base::NotSupportedException("Instigator of the buff projectile should always be Champion");

    // StatusStealModifierSpecification has added this component and set the gains.
    const BuffComponent& buff = projectile.Entity.AddOrGetComponent<BuffComponent>();
    ChampionComponent& target = Base::Need(projectile.CurrentTarget());
    simulationData.ManaHandler->AddManaToChampion(target, buff.ManaGain);
    simulationData.HealthHandler->HealChampion(projectile.Instigator(), target, buff.HealthGain);
}

}
