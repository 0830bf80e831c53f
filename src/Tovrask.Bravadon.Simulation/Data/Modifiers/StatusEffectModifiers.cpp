#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatusEffectModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Modifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/StatModifiers.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/LerpMovementModifierHelper.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

RECORD(StunModifierSpecification, ModifierSpecificationBase)

RECORD(RootModifierSpecification, ModifierSpecificationBase)

RECORD(FreezeModifierSpecification, ModifierSpecificationBase)

RECORD(FearModifierSpecification, ModifierSpecificationBase)

RECORD(BlindedModifierSpecification, ModifierSpecificationBase)

RECORD(DisarmModifierSpecification, ModifierSpecificationBase)

RECORD(StealthModifierSpecification, ModifierSpecificationBase, FIELD(Visible))

RECORD(InvulnerableModifierSpecification, ModifierSpecificationBase)

RECORD(TauntEnemyModifierSpecification, ModifierSpecificationBase, FIELD(Distance), FIELD(OnlyRangedEnemies))

RECORD(UndyingModifierSpecification, ModifierSpecificationBase)

RECORD(HoldMovementModifierSpecification, ModifierSpecificationBase)

RECORD(HoldAttackModifier, ModifierSpecificationBase)

RECORD(HoldAbilityActivationModifier, ModifierSpecificationBase)

RECORD(HoldEnemyAttacksModifierSpecification, ModifierSpecificationBase)

RECORD(StatusEffectImmunityModifierSpecification, ModifierSpecificationBase, FIELD(Effect))

RECORD(BlockHealingModifierSpecification, ModifierSpecificationBase)

RECORD(DeepWoundsModifierSpecification, ModifierSpecificationBase, SIGNED(HealingReceivedReductionPercentage))

RECORD(EnrageModifierSpecification, ModifierSpecificationBase, FIELD(AttackSpeedModifierSpecification),
    FIELD(TriggerActivationEvent))

RECORD(KnockupModifierSpecification, ModifierSpecificationBase)

RECORD(AuraModifierSpecification, ModifierSpecificationBase)

namespace
{

MovementComponent& MovementOf(const ChampionComponent& champion)
{
    return champion.Entity.GetComponent<MovementComponent>();
}

bool IsEndless(const ModifierComponent& modifier)
{
    return modifier.ModifierSpecification->Lifetime == ModifierLifetime::Endless;
}

// An endless modifier can be removed at any time. So each update only makes sure that the delay lasts for two more
// ticks.
Fix AtLeastTwoTicks(Fix delay, const SimulationSystemData& systemData)
{
    return FixMath::Max(delay, systemData.FixedDeltaTime + systemData.FixedDeltaTime);
}

void HoldMovement(const ModifierComponent& modifier, const SimulationSystemData& systemData)
{
    Fix& delay = MovementOf(modifier.ChampionReceiver()).InitialDelay;
    delay = IsEndless(modifier) ? AtLeastTwoTicks(delay, systemData) : modifier.RemainingLifetime;
}

void Prolong(Fix& delay, const ModifierComponent& modifier, const SimulationSystemData& systemData)
{
    delay = IsEndless(modifier) ? AtLeastTwoTicks(delay, systemData) : delay + modifier.RemainingLifetime;
}

// Calls `visit` for all enemies within this distance of the center.
template<class Visit>
void ForEachEnemyWithin(int distance, const ChampionComponent& center, SimulationSystemData& systemData, Visit&& visit)
{
    for (ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
        if (champion.AreEnemies(center) &&
            TileDistanceProvider::Chebyshev(Need(center.Tile), Need(champion.Tile)) <= distance)
            visit(champion);
}

// The damage that an undying champion takes when the effect ends: all of its health.
struct FinalBlow
{
    PercentageModifierValue Everything;
    InstantDamageModifier Damage;

    FinalBlow()
    {
        Everything.BaseValue = 100;
        Damage.MaxHealthDamagePercentage = &Everything;
    }
};

}

void AddStatusEffect(ModifierComponent& modifier, StatusEffects effect)
{
    modifier.ChampionReceiver().Status.AddEffect(effect);
}

void StunModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (modifier.ChampionReceiver().Status.HasImmunity(StatusEffects::Stun))
        modifier.Destroy(systemData, entityFactory);
}

void RootModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Root);
    if (IsEndless(modifier))
        HoldMovement(modifier, systemData);
}

void RootModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    HoldMovement(modifier, systemData);
}

void FearModifierSpecification::OnDestroy(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Pathfinding->OverrideTargetTile = false;
    champion.Pathfinding->HasReachedDestination = true; // so that the champion can choose an enemy and a path again
    MovementOf(champion).InitialDelay = Fix::Zero;
    champion.Status.RemoveEffect(StatusEffects::Fear);
}

void FearModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.AddEffect(StatusEffects::Fear);

    BoardComponent& board = *systemData.Board;
    BoardTile& ownTile = Need(champion.Tile);
    const BoardTile* instigatorTile = modifier.ChampionInstigator().Tile; // Null if the body has been removed.
    const BoardTile& fearedTile = instigatorTile ? *instigatorTile : ownTile;
    const bool useBottomPriority = fearedTile.Y > board.Height / 2;
    constexpr int WholeBoard = 99; // used as a radius

    champion.Pathfinding->HasReachedDestination = false;
    champion.Pathfinding->OverrideTargetTile = true;
    champion.Pathfinding->TargetTile = &board.GetFarthestEmptyNeighborOnRadius(
        ownTile, fearedTile, WholeBoard, TileDistanceProvider::EuclideanSquared, useBottomPriority);
}

void BlindedModifierSpecification::OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    auto* champion = TryAs<ChampionComponent>(modifier.Receiver);
    if (!champion)
        return; // The effect does nothing to other actors.

    champion->Status.HitChancePercentage = Fix::Zero;
    champion->Status.AddEffect(StatusEffects::Blinded);
}

void StealthModifierSpecification::OnPreUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Stealth, Visible);
}

void TauntEnemyModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ChampionComponent& taunter = modifier.ChampionReceiver();
    taunter.Status.AddEffect(StatusEffects::Taunt);
    ForEachEnemyWithin(Distance, taunter, systemData,
        [&](ChampionComponent& enemy)
        {
            if (OnlyRangedEnemies && enemy.Status.AttackRange <= 1)
                return;

            enemy.AssignEnemy(&taunter);
            enemy.IsTargetLocked = true;
        });
}

void TauntEnemyModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ChampionComponent& taunter = modifier.ChampionReceiver();
    taunter.Status.RemoveEffect(StatusEffects::Taunt);
    ForEachEnemyWithin(Distance, taunter, systemData,
        [&](ChampionComponent& enemy)
        {
            if (enemy.TargetEnemy == &taunter)
                enemy.IsTargetLocked = false;
        });
}

void UndyingModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.AddEffect(StatusEffects::Undying);
    modifier.HasTimeStopped = champion.Health > SingleFix::Epsilon;
    if (modifier.HasTimeStopped)
    {
        modifier.RemainingLifetime = Duration;
    }
    else if (!modifier.CustomData)
    {
        entityFactory.CreateChampionUndyingEvent(champion);
        modifier.CustomData = &champion; // Marks the event as raised.
    }
}

void UndyingModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    static const FinalBlow finalBlow; // Exists as long as the program, because modifiers keep a pointer to it.
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Status.RemoveEffect(StatusEffects::Undying);
    entityFactory.CreateModifier(&champion, &champion, &finalBlow.Damage);
}

void HoldMovementModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    HoldMovement(modifier, systemData);
}

void HoldMovementModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    HoldMovement(modifier, systemData);
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::HoldMovements, /*visible=*/false);
}

void HoldAttackModifier::OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().ResetAttackCooldown();
}

void HoldAbilityActivationModifier::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    if (auto* ability = Need(modifier.Receiver).Entity.TryGetComponent<ActiveAbilityComponent>())
        Prolong(ability->Cooldown, modifier, systemData);
}

void HoldAbilityActivationModifier::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (IsEndless(modifier))
        OnCreate(modifier, systemData, entityFactory);
}

void HoldEnemyAttacksModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    for (ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
        if (champion.TargetEnemy == modifier.Receiver)
            Prolong(champion.RemainingAttackCooldownInSeconds, modifier, systemData);
}

void HoldEnemyAttacksModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    if (IsEndless(modifier))
        OnCreate(modifier, systemData, entityFactory);
}

void StatusEffectImmunityModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.AddImmunity(Effect);
}

void BlockHealingModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (auto* champion = TryAs<ChampionComponent>(modifier.Receiver))
        champion->Status.AddEffect(StatusEffects::BlockHealing);
}

void DeepWoundsModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    auto* champion = TryAs<ChampionComponent>(modifier.Receiver);
    if (!champion)
        return;

    champion->Status.AddEffect(StatusEffects::DeepWounds);
    champion->Status.ApplyHealingDebuff(HealingReceivedReductionPercentage);
}

void EnrageModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    if (AttackSpeedModifierSpecification)
        CreateAttackSpeedModifier(modifier, entityFactory);
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Enrage);
    if (TriggerActivationEvent)
        entityFactory.CreateChampionEnrageEvent(modifier.ChampionReceiver());
}

void EnrageModifierSpecification::CreateAttackSpeedModifier(
    ModifierComponent& modifier, EntityFactory& entityFactory) const
{
    ValidateModifierDurations();
    entityFactory.CreateModifier(modifier.Instigator, modifier.Receiver, AttackSpeedModifierSpecification);
}

void EnrageModifierSpecification::ValidateModifierDurations() const
{
    if (Need(AttackSpeedModifierSpecification).Duration != Duration)
        throw NotSupportedException("Attack speed modifier duration should be the same as enrage duration!");
}

void KnockupModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    if (champion.Status.HasImmunity(StatusEffects::Knockup))
    {
        modifier.Destroy(systemData, entityFactory);
        return;
    }

    champion.Status.AddEffect(StatusEffects::Knockup);
    champion.Pathfinding->IsEnabled = false;
    HoldMovement(modifier, systemData);
}

void KnockupModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Pathfinding->IsEnabled = !LerpMovementModifierHelper::IsCarriedByOther(champion, modifier.Entity);
    champion.Status.RemoveEffect(StatusEffects::Knockup);
    systemData.DeathHandler->UpdateChampionDeath(champion); // A champion without health dies only when it lands.
}

void KnockupModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    if (champion.Status.HasImmunity(StatusEffects::Knockup))
    {
        modifier.Destroy(systemData, entityFactory);
        return;
    }

    entityFactory.CreateChampionKnockupEvent(champion);
    HoldMovement(modifier, systemData);
}

}
