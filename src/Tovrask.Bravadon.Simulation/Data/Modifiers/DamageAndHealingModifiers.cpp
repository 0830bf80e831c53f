#include "Tovrask.Bravadon.Simulation/Data/Modifiers/DamageAndHealingModifiers.h"

#include "Tovrask.Bravadon.Simulation/Components/Triggers.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/ModifierValues.h"
#include "Tovrask.Bravadon.Simulation/Data/Receivers/ReceiverSpecification.h"
#include "Tovrask.Bravadon.Simulation/EntityFactory.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

ENUM(HealStatus, VALUE(HealingDone), VALUE(HealingReceived),
    VALUE(HealDamageDone), VALUE(HealDamageReceived))

RECORD(InstantDamageModifier, ModifierSpecificationBase, FIELD(MaxHealthDamagePercentage), FIELD(DamageDelay))

RECORD(InstantAttackDamageModifier, ModifierSpecificationBase, FIELD(AttackDamagePercentage), FIELD(Receiver),
    FIELD(DamageDelay))

RECORD(HealStatusModifierSpecification, ModifierSpecificationBase, FIELD(HealStatus), FIELD(PercentageGainValue))

RECORD(PoisonModifierSpecification, ModifierSpecificationBase, FIELD(InstantDamageModifier),
    FIELD(HealStatusModifierSpecification))

RECORD(FireModifierSpecification, ModifierSpecificationBase, FIELD(InstantDamageModifier))

RECORD(InstantKillModifier, ModifierSpecificationBase)

RECORD(SetHealthModifierSpecification, ModifierSpecificationBase, FIELD(MaxHealthPercentage))

RECORD(ExplodeModifierSpecification, ModifierSpecificationBase, FIELD(Receiver), FIELD(InstantDamageModifier))

RECORD(HealModifierSpecification, ModifierSpecificationBase, FIELD(PercentageGainValue), FIELD(Receiver))

RECORD(ReflectDamageModifier, ModifierSpecificationBase, FIELD(PercentageToReflect))

RECORD(OnDamageReceivedModifierSpecification, ModifierSpecificationBase, FIELD(Modifiers), FIELD(OnlyAutoAttacks),
    FIELD(OnlyMeleeAttacks), FIELD(OnlyInANumberOfDamages), FIELD(NumberOfDamages), FIELD(TargetDamageInstigator),
    FIELD(HoldInstigatorAbility))

RECORD(InstantManaRefillSpecification, ModifierSpecificationBase, SIGNED(ManaGainPercentage), FIELD(DestroyOnRefill))

namespace
{

// Returns null if the attacker is not a champion, or if its entity was deleted meanwhile.
ChampionComponent* AttackingChampion(const Damage& damage)
{
    auto* champion = TryAs<ChampionComponent>(damage.Instigator);
    return champion && champion->IsValid() ? champion : nullptr;
}

}

void InstantDamageModifier::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    if (!MaxHealthDamagePercentage)
        throw ArgumentException("Null damage percentage! " + Need(modifier.Instigator).Id);

    const Fix percentage = MaxHealthDamagePercentage->GetModifiedValue(modifier, systemData, entityFactory);
    const Fix amount = SingleFix::_0_01 * percentage * champion.Status.MaxHealth;
    systemData.DamageSystem->ApplyDamage(
        {.Damage = {.Instigator = modifier.Instigator, .Target = &champion, .Amount = amount},
            .DamageDelay = DamageDelay});
}

void InstantAttackDamageModifier::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ModifierActorDataComponent* instigator = modifier.Instigator;
    const Fix amount = SingleFix::_0_01 * AttackDamagePercentage * Need(instigator).AttackDamageBase();
    const auto receivers =
        systemData.ReceiverSolver.GetReceiversCandidates(Need(Receiver), instigator, modifier.Receiver, systemData);
    for (ModifierActorDataComponent* receiver : receivers)
        if (auto* champion = TryAs<ChampionComponent>(receiver))
            ApplyDamage(*systemData.DamageSystem, instigator, champion, amount);
}

void InstantAttackDamageModifier::ApplyDamage(
    IDamageSystem& damageSystem, ModifierActorDataComponent* instigator, ChampionComponent* target, Fix amount) const
{
    damageSystem.ApplyDamage(
        {.Damage = {.Instigator = instigator, .Target = target, .Amount = amount}, .DamageDelay = DamageDelay});
}

void HealStatusModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionStatus& status = modifier.ChampionReceiver().Status;
    const Fix gain = GetModifierPercentageGain(modifier, systemData, entityFactory);
    switch (HealStatus)
    {
    case HealStatus::HealingDone:
        status.HealingDonePercentage += gain;
        break;
    case HealStatus::HealingReceived:
        AdjustHealReceived(status, gain);
        break;
    case HealStatus::HealDamageDone:
        status.HealDamageDonePercentage += gain;
        break;
    case HealStatus::HealDamageReceived:
        status.HealDamageReceivedPercentage += gain;
        break;
    }
}

Fix HealStatusModifierSpecification::GetModifierPercentageGain(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    return PercentageGainValue ? PercentageGainValue->GetModifiedValue(modifier, systemData, entityFactory) : Fix::Zero;
}

void HealStatusModifierSpecification::AdjustHealReceived(ChampionStatus& status, Fix gain)
{
    if (gain >= Fix::Zero)
        status.HealingReceivedBoost += gain;
    else
        status.ApplyHealingDebuff(-gain);
}

void PoisonModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    ValidateModifierDurations();
    entityFactory.CreateModifier(modifier.Instigator, modifier.Receiver, InstantDamageModifier);
    entityFactory.CreateModifier(modifier.Instigator, modifier.Receiver, HealStatusModifierSpecification);
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Poison);
}

void PoisonModifierSpecification::ValidateModifierDurations() const
{
    if (Need(InstantDamageModifier).Duration != Duration)
        throw NotSupportedException("InstantDamageModifier duration should be the same as poison duration!");
    if (Need(HealStatusModifierSpecification).Duration != Duration)
        throw NotSupportedException("HealStatusModifier duration should be the same as poison duration!");
}

void FireModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory& entityFactory) const
{
    entityFactory.CreateModifier(modifier.Instigator, modifier.Receiver, InstantDamageModifier);
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Fire);
}

void InstantKillModifier::OnUpdate(ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory&) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    champion.Health = Fix::Zero;
    systemData.DeathHandler->UpdateChampionDeath(champion);
}

void SetHealthModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    auto* champion = TryAs<ChampionComponent>(modifier.Receiver);
    if (!champion)
        return;

    const Fix percentage = Need(MaxHealthPercentage).GetModifiedValue(modifier, systemData, entityFactory);
    champion->Health = FixedPoint::MultiplyByPercentage(champion->Status.MaxHealth, percentage);
}

void ExplodeModifierSpecification::OnUpdate(ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    modifier.ChampionReceiver().Status.AddEffect(StatusEffects::Explode);
}

void ExplodeModifierSpecification::OnDestroy(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    if (champion.IsDead())
        ExplodeReceivers(&champion, &champion, systemData, entityFactory);
}

void ExplodeModifierSpecification::ExplodeReceivers(ChampionComponent* instigator, ModifierActorDataComponent* target,
    SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    // `instigator` and `target` are the same champion, which explodes.
    const auto receivers =
        systemData.ReceiverSolver.GetReceiversCandidates(Need(Receiver), instigator, target, systemData);
    for (ModifierActorDataComponent* receiver : receivers)
        if (Is<ChampionComponent>(receiver))
            entityFactory.CreateModifier(instigator, receiver, InstantDamageModifier);
    entityFactory.CreateChampionExplodedEvent(*instigator);
}

void HealModifierSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    ChampionComponent& champion = modifier.ChampionReceiver();
    const Fix refill = Need(PercentageGainValue).GetModifiedValue(modifier, systemData, entityFactory);
    HealReceiversBasedOnHealth(refill, modifier.Instigator, &champion, systemData);
}

void HealModifierSpecification::HealReceiversBasedOnHealth(Fix refillPercentage, ModifierActorDataComponent* instigator,
    ChampionComponent* target, SimulationSystemData& systemData) const
{
    const auto heal = [&](ChampionComponent& champion)
    {
        systemData.HealthHandler->HealChampion(
            instigator, champion, GetHealAmount(champion.Status.MaxHealth, refillPercentage));
    };
    if (!Receiver)
    {
        heal(*target);
        return;
    }

    const auto receivers = systemData.ReceiverSolver.GetReceiversCandidates(*Receiver, instigator, target, systemData);
    for (ModifierActorDataComponent* receiver : receivers)
        if (auto* champion = TryAs<ChampionComponent>(receiver))
            heal(*champion);
}

Fix HealModifierSpecification::GetHealAmount(Fix baseValue, Fix refillPercentage)
{
    return FixedPoint::MultiplyByPercentage(baseValue, refillPercentage);
}

void ReflectDamageModifier::OnBeforeReceivingDamage(
    Damage& damage, SimulationSystemData& systemData, EntityFactory&) const
{
    const Fix reflected = FixedPoint::MultiplyByPercentage(damage.Amount, PercentageToReflect);
    ChampionComponent* attacker = AttackingChampion(damage);
    if (attacker && !damage.IsReflectDamage)
        systemData.DamageSystem->ApplyDamage(
            {.Damage = {
                 .Instigator = damage.Target, .Target = attacker, .Amount = reflected, .IsReflectDamage = true}});

    damage.Amount = PercentageToReflect >= 100 ? Fix::Zero : damage.Amount - reflected;
}

void OnDamageReceivedModifierSpecification::OnAfterDamage(ModifierComponent& modifier, EntityFactory& entityFactory,
    SimulationSystemData& systemData, const Damage& damage) const
{
    if (OnlyAutoAttacks && !damage.IsAutoAttack)
        return;

    const auto* attacker = TryAs<ChampionComponent>(damage.Instigator);
    const bool isRangedAttack = attacker && attacker->Status.AttackRange > 1;
    if (OnlyMeleeAttacks && isRangedAttack)
        return;

    CounterComponent& counter = Need(As<CounterComponent>(modifier.CustomData));
    if (OnlyInANumberOfDamages)
    {
        if (counter.Count >= NumberOfDamages)
            return;
        ++counter.Count;
    }

    ChampionComponent* receiver = TargetDamageInstigator ? AttackingChampion(damage) : damage.Target;
    if (receiver) // AttackingChampion returns null if the attacker is no champion or was removed.
        entityFactory.CreateModifiers(damage.Target, receiver, Modifiers);

    const bool wasLastTime = OnlyInANumberOfDamages && counter.Count == NumberOfDamages;
    if (wasLastTime)
        modifier.Destroy(systemData, entityFactory);
}

void OnDamageReceivedModifierSpecification::OnCreate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    CounterComponent& counter = modifier.Entity.AddOrGetComponent<CounterComponent>();
    counter.Count = 0;
    modifier.CustomData = &counter;
}

void OnDamageReceivedModifierSpecification::OnPreUpdate(
    ModifierComponent& modifier, SimulationSystemData&, EntityFactory&) const
{
    if (!HoldInstigatorAbility)
        return;

    if (auto* ability = Need(modifier.Instigator).Entity.TryGetComponent<ActiveAbilityComponent>())
        ability->Cooldown = Fix::_0_5;
}

void InstantManaRefillSpecification::OnUpdate(
    ModifierComponent& modifier, SimulationSystemData& systemData, EntityFactory& entityFactory) const
{
    auto* champion = TryAs<ChampionComponent>(modifier.Receiver);
    if (!champion)
        throw NotSupportedException();

    const Fix amount = SingleFix::_0_01 * ManaGainPercentage * champion->Status.MaxMana;
    systemData.ManaHandler->AddManaToChampion(*champion, amount);
    if (DestroyOnRefill)
        modifier.Destroy(systemData, entityFactory);
}

}
