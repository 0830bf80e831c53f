#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierSpecificationBase.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

using AttackHook = void (ModifierSpecificationBase::*)(ModifierComponent&, SimulationSystemData&, EntityFactory&) const;

void ApplyAttackModifiers(ModifierHook hook, AttackHook onAttack, const ModifierActorDataComponent* instigator,
    EntityFactory& entityFactory, SimulationSystemData& systemsData)
{
    for (ModifierComponent& modifier : systemsData.EcsWorld.GetFilter<ModifierComponent>().Marked(AskedFor(hook)))
    {
        // AskedFor also selects modifiers without this hook if they have random conditions. IsValid comes first,
        // because it must draw the random numbers of these modifiers, too.
        if (!modifier.IsValid(systemsData) || modifier.Receiver != instigator || !modifier.HasHook(hook))
            continue;

        (modifier.ModifierSpecification->*onAttack)(modifier, systemsData, entityFactory);
        modifier.Cooldown = modifier.ModifierSpecification->Cooldown;
        if (modifier.Cooldown > Fix::Zero)
            modifier.UpdateMarks();
    }
}

const ModifierActorDataComponent& NeedAttacker(const ModifierActorDataComponent* instigator)
{
    if (!instigator || !instigator->IsAttackActor())
        throw Base::NotSupportedException("Only champions, heroes and artifacts can attack.");

    return *instigator;
}

}

using AttackSpecificationClasses =
    Classes<MeleeAttackSpecification, RangeAttackSpecification, AreaAttackSpecification, ConicRangeAttackSpecification>;
RECORD_FAMILY(AttackSpecification, IConfigurableAsset, AttackSpecificationClasses, FIELD(Delay), FIELD(IsAutoAttack),
    FIELD(ShouldUseBaseAttack), FIELD(DamageOfAttackMultiplier), FIELD(DamageOfMaxHealthMultiplier),
    FIELD(HitModifiers), FIELD(OnKillModifiers), FIELD(AfterDamageModifiers), FIELD(Receiver))

RECORD(MeleeAttackSpecification, AttackSpecification)

RECORD(RangeAttackSpecification, AttackSpecification, FIELD(ProjectileSpecification))

RECORD(AreaAttackSpecification, AttackSpecification, FIELD(AroundDistance), FIELD(CenterDamageMultiplier),
    FIELD(AroundDamageMultiplier), FIELD(IgnoreTargetEnemy))

RECORD(ConicRangeAttackSpecification, AttackSpecification, FIELD(ProjectileSpecification), FIELD(NumberOfProjectiles),
    FIELD(ConeAngleInDegrees))

AttackSpecification::AttackSpecification() : Receiver(&EnemyReceiver::Default()) {}

Damage AttackSpecification::GetAttackDamage(
    ModifierActorDataComponent* instigator, ChampionComponent* target, IRandomProvider& random) const
{
    const ModifierActorDataComponent& attacker = NeedAttacker(instigator);
    const Fix attack = ShouldUseBaseAttack ? attacker.AttackDamageBase() : attacker.AttackDamage();
    Damage damage{.Instigator = instigator, .Target = target, .IsAutoAttack = IsAutoAttack};
    damage.Amount = attack * DamageOfAttackMultiplier + DamageOfMaxHealthMultiplier * target->Status.MaxHealth;

    const auto* champion = TryAs<ChampionComponent>(instigator);
    if (champion && IsAutoAttack && random.IsLucky(champion->Status.CriticalHitChancePercentage))
    {
        damage.Amount = FixedPoint::BoostedBy(damage.Amount, champion->Status.CriticalHitDamageBoostPercentage);
        damage.IsCriticalHit = true;
    }
    return damage;
}

void AttackSpecification::RunAttack(
    ModifierActorDataComponent* instigator, EntityFactory& entityFactory, SimulationSystemData& systemsData) const
{
    ApplyBeforeAttackModifiers(instigator, entityFactory, systemsData);
    {
        const auto receivers =
            systemsData.ReceiverSolver.GetReceiversCandidates(Base::Need(Receiver), instigator, systemsData);
        for (ModifierActorDataComponent* receiver : receivers)
            AttackChampion(instigator, entityFactory, systemsData, receiver);
    }
    ApplyAfterAttackModifiers(instigator, entityFactory, systemsData);
}

void AttackSpecification::AttackChampion(ModifierActorDataComponent* instigator, EntityFactory& entityFactory,
    SimulationSystemData& systemsData, ModifierActorDataComponent* receiver) const
{
    auto* champion = TryAs<ChampionComponent>(receiver);
    if (!champion)
        throw Base::NotSupportedException("Receivers of attack specification should always be champions.");

    OnAttack(instigator, champion, entityFactory, systemsData);
    entityFactory.CreateAttackEvent(instigator, receiver, *this);
}

void AttackSpecification::ApplyBeforeAttackModifiers(
    ModifierActorDataComponent* instigator, EntityFactory& entityFactory, SimulationSystemData& systemsData)
{
    ApplyAttackModifiers(
        ModifierHook::BeforeAttack, &ModifierSpecificationBase::OnBeforeAttack, instigator, entityFactory, systemsData);
}

void AttackSpecification::ApplyAfterAttackModifiers(
    ModifierActorDataComponent* instigator, EntityFactory& entityFactory, SimulationSystemData& systemsData)
{
    ApplyAttackModifiers(
        ModifierHook::AfterAttack, &ModifierSpecificationBase::OnAfterAttack, instigator, entityFactory, systemsData);
}

DamageHit AttackSpecification::MakeHit(const Damage& damage) const
{
    return {.Damage = damage,
        .DamageHitModifiers = &HitModifiers,
        .OnKillModifiers = &OnKillModifiers,
        .AfterDamageModifiers = &AfterDamageModifiers};
}

void MeleeAttackSpecification::OnAttack(ModifierActorDataComponent* instigator, ChampionComponent* receiver,
    EntityFactory&, SimulationSystemData& systemsData) const
{
    systemsData.DamageSystem->ApplyDamage(MakeHit(GetAttackDamage(instigator, receiver, systemsData.Random)));
}

void RangeAttackSpecification::OnAttack(ModifierActorDataComponent* instigator, ChampionComponent* receiver,
    EntityFactory& entityFactory, SimulationSystemData& systemsData) const
{
    const DamageHit hit = MakeHit(GetAttackDamage(instigator, receiver, systemsData.Random));
    entityFactory.CreateProjectile(hit, instigator->Position(), *receiver, Base::Need(ProjectileSpecification));
}

void AreaAttackSpecification::OnAttack(ModifierActorDataComponent* instigator, ChampionComponent* receiver,
    EntityFactory&, SimulationSystemData& systemsData) const
{
    const ChampionComponent& attacker = Base::Need(As<ChampionComponent>(instigator));
    for (ChampionComponent& champion : GetAllChampions(systemsData.EcsWorld))
    {
        if (champion.IsDead() || !attacker.AreEnemies(champion))
            continue;

        const bool isIgnored = IgnoreTargetEnemy && &champion == attacker.TargetEnemy;
        if (isIgnored || TileDistanceProvider::Chebyshev(*receiver->Tile, *champion.Tile) > AroundDistance)
            continue;

        Damage damage = GetAttackDamage(instigator, &champion, systemsData.Random);
        damage.Amount *= &champion == receiver ? CenterDamageMultiplier : AroundDamageMultiplier;
        systemsData.DamageSystem->ApplyDamage(MakeHit(damage));
    }
}

void ConicRangeAttackSpecification::OnAttack(ModifierActorDataComponent* instigator, ChampionComponent* receiver,
    EntityFactory& entityFactory, SimulationSystemData& systemsData) const
{
    const Simulation::ProjectileSpecification& projectile = Base::Need(ProjectileSpecification);
    const DamageHit hit = MakeHit(GetAttackDamage(instigator, receiver, systemsData.Random));
    const FixVec2 position = instigator->Position();
    if (NumberOfProjectiles == 1) // A single projectile flies to the receiver, not along an edge of the cone.
    {
        entityFactory.CreateProjectile(hit, position, *receiver, projectile);
        return;
    }

    // The first projectile flies along one edge of the cone. The last projectile stays one step away from the other
    // edge. Battles depend on these directions.
    FixVec2 direction =
        FixMath::Rotate((receiver->Transform->Position - position).Normalize(), -(ConeAngleInDegrees / 2));
    for (int i = 0; i < NumberOfProjectiles; ++i)
    {
        entityFactory.CreateProjectile(hit, position, direction, *receiver, projectile);
        direction = FixMath::Rotate(direction, ConeAngleInDegrees / NumberOfProjectiles);
    }
}

}
