#include "Tovrask.Bravadon.Simulation/Systems/AttackSystem.h"

#include "Tovrask.Bravadon.Simulation/Data/AttackSpecification.h"
#include "Tovrask.Bravadon.Simulation/Data/Modifiers/AfterDamageModifier.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Damage can come from a champion that has already been removed from the battle.
bool IsInstigatorInBattle(const Damage& damage) { return damage.Instigator && damage.Instigator->IsValid(); }

}

void AttackSystem::Run()
{
    UpdateChampionsAttack();
    UpdateAttackTimer();
}

void AttackSystem::UpdateChampionsAttack()
{
    for (auto [attack, champion] : championsFilter)
    {
        if (champion.IsDead() || !champion.CanAttack())
            continue;

        // The cooldown continues while a champion waits for an enemy, so that the champion attacks as soon as an enemy
        // is in reach.
        champion.RemainingAttackCooldownInSeconds -= simulationData.FixedDeltaTime;
        if (champion.RemainingAttackCooldownInSeconds <= Fix::Zero && champion.CanReachEnemy &&
            champion.HasValidEnemy() && champion.HasAttackRate())
            StartAttack(attack, champion);
    }
}

void AttackSystem::StartAttack(AttackComponent& attack, ChampionComponent& champion)
{
    attack.Specification = champion.Status.AttackSpecification;
    ++champion.AttackCount;
    signals.OnChampionAttack.Raise(champion);
    // The first attack locks the target. If an effect has locked the target before, no first attack is reported.
    if (!champion.IsTargetLocked)
        signals.OnChampionFirstAttack.Raise(champion);
    champion.IsTargetLocked = true;
    entityFactory.CreateChampionAttackEvent(champion, champion.TargetEnemy);
    champion.ResetAttackCooldown();
    attack.TimerInSeconds = champion.GetAttackDelay();
}

void AttackSystem::UpdateAttackTimer()
{
    for (AttackComponent& attack : attackFilter)
    {
        if (attack.TimerInSeconds < Fix::Zero)
            continue; // No strike or shot is due.

        if (attack.Instigator->Entity != attack.InstigatorEntity)
        {
            attack.Entity.Destroy(); // The instigator was removed. Its component may already belong to another actor.
            continue;
        }
        if (attack.Instigator->IsDead())
            continue;

        attack.TimerInSeconds -= simulationData.FixedDeltaTime;
        if (attack.TimerInSeconds > Fix::Zero)
            continue;

        if (attack.TimerInSeconds == Fix::Zero)
            // With a timer of exactly zero, the attack would run again in the next tick.
            attack.TimerInSeconds = -Fix::Epsilon;
        attack.Specification->RunAttack(attack.Instigator, entityFactory, simulationData);
        if (attack.OneTimeOnly)
            attack.Entity.Destroy();
    }
}

// `damageHit` is a copy, so that the effects of the damage cannot change it.
void AttackSystem::ApplyDamage(DamageHit damageHit)
{
    const Damage& fullDamage = damageHit.Damage;
    if (!fullDamage.Target)
        throw Base::ArgumentException("Cant apply damage to a null target");

    // The accuracy is checked first, even if the hit has no effect. This check may draw a random number, and later
    // random numbers of the battle depend on it. A delayed hit is checked again when it lands, so it can still miss.
    const auto* attacker = TryAs<ChampionComponent>(fullDamage.Instigator);
    if (attacker && !simulationData.Random.IsLucky(attacker->Status.AccuracyChancePercentage))
        return;

    ChampionComponent& target = *fullDamage.Target;
    if (simulationData.GameModeStatus->BattleEnded() || target.IsDead() || !target.CanTakeDamage())
        return;

    if (damageHit.DamageDelay > SingleFix::Zero)
    {
        entityFactory.CreateDelayDamage(damageHit);
        return;
    }

    ++target.AttacksReceivedCount;
    if (!TryToHitChampion(damageHit))
        return;

    const Damage reducedDamage = ReduceByDefense(fullDamage, target);
    if (reducedDamage.Amount > Fix::Zero)
        DealDamage(damageHit, reducedDamage, target);
}

Damage AttackSystem::ReduceByDefense(const Damage& fullDamage, ChampionComponent& targetChampion)
{
    const Fix defense = CalculateEnemyDefense(fullDamage, targetChampion);
    Damage reducedDamage = fullDamage;
    reducedDamage.Amount = fullDamage.Amount * (Fix(100) / (Fix(100) + defense)); // A defense of 100 halves the damage.
    DispatchDamageBlockedByDefenseEvent(defense, fullDamage.Amount, reducedDamage, targetChampion);
    return reducedDamage;
}

void AttackSystem::DealDamage(const DamageHit& damageHit, Damage damage, ChampionComponent& targetChampion)
{
    RunDamageModifiers(damage, targetChampion);
    targetChampion.Health -= damage.Amount;
    targetChampion.Team->CurrentHealth -= damage.Amount;
    signals.OnChampionReceivedDamage.Raise(damage);
    RunAfterDamageModifiers(damageHit, damage);
    simulationData.DeathHandler->UpdateChampionDeath(targetChampion);
    CreateOnKillModifiers(damageHit, targetChampion);
    AddManaOnDamage(damage);
    AddHealthOnDamage(damage);
    entityFactory.CreateDamageEvent(damage, damage.Instigator, targetChampion);
    CreateDamageHitModifiers(damageHit, damage, targetChampion);
}

bool AttackSystem::TryToHitChampion(const DamageHit& damageHit)
{
    const Damage& damage = damageHit.Damage;
    const auto* attacker = TryAs<ChampionComponent>(damage.Instigator);
    if (!attacker)
        return true;

    // The dodge is checked even after a miss, because later random numbers of the battle depend on this check.
    const bool isHit = !damage.IsAutoAttack || simulationData.Random.IsLucky(attacker->Status.HitChancePercentage);
    const bool isDodged = simulationData.Random.IsLucky(damage.Target->Status.DodgeChancePercentage);
    return isHit && !isDodged;
}

Fix AttackSystem::CalculateEnemyDefense(const Damage& damage, const ChampionComponent& targetChampion)
{
    const auto* attacker = TryAs<ChampionComponent>(damage.Instigator);
    const Fix drop = attacker ? attacker->Status.DropEnemyDefensePercentage : Fix::Zero;
    return targetChampion.Status.Defense * (Fix::One - Fix::_0_01 * drop);
}

void AttackSystem::DispatchDamageBlockedByDefenseEvent(
    Fix enemyDefense, Fix previousDamage, const Damage& damage, ChampionComponent& targetChampion)
{
    if (enemyDefense > Fix::Zero)
        entityFactory.CreateDamageBlockedEvent(damage.Instigator, targetChampion, previousDamage - damage.Amount);
}

void AttackSystem::RunDamageModifiers(Damage& damage, ChampionComponent& targetChampion)
{
    for (ModifierComponent& modifier : modifiersFilter.Marked(AskedFor(ModifierHook::BeforeDamage)))
    {
        // Modifiers with a random condition are visited even if they do not have this hook, because IsValid must draw
        // their random numbers.
        if (!modifier.IsValid(simulationData) || !modifier.HasHook(ModifierHook::BeforeDamage))
            continue;

        const ModifierSpecificationBase& specification = *modifier.ModifierSpecification;
        if (modifier.Receiver == damage.Instigator)
            specification.OnBeforeDealingDamage(damage, simulationData, entityFactory);
        if (modifier.Receiver == &targetChampion)
            specification.OnBeforeReceivingDamage(damage, simulationData, entityFactory);
    }
}

void AttackSystem::RunAfterDamageModifiers(const DamageHit& damageHit, const Damage& damage)
{
    if (damageHit.AfterDamageModifiers)
        for (const AfterDamageModifier* modifier : *damageHit.AfterDamageModifiers)
            modifier->OnAfterDamage(entityFactory, simulationData, damage);

    // IsValid is called first, because it may draw random numbers, even for modifiers without this hook.
    for (ModifierComponent& modifier : modifiersFilter.Marked(AskedFor(ModifierHook::AfterDamage)))
        if (modifier.IsValid(simulationData) && modifier.HasHook(ModifierHook::AfterDamage) &&
            modifier.Receiver == damage.Target)
            modifier.ModifierSpecification->OnAfterDamage(modifier, entityFactory, simulationData, damage);
}

void AttackSystem::CreateOnKillModifiers(const DamageHit& damageHit, ChampionComponent& targetChampion)
{
    ModifierActorDataComponent* killer = damageHit.Damage.Instigator;
    if (damageHit.OnKillModifiers && targetChampion.IsDead() && IsInstigatorInBattle(damageHit.Damage))
        entityFactory.CreateModifiers(killer, killer, *damageHit.OnKillModifiers);
}

void AttackSystem::AddManaOnDamage(const Damage& damage)
{
    simulationData.ManaHandler->AddManaOnDamageReceived(damage);
    if (IsInstigatorInBattle(damage))
        simulationData.ManaHandler->AddManaOnDamageDealt(damage);
}

void AttackSystem::AddHealthOnDamage(const Damage& damage)
{
    simulationData.HealthHandler->AddHealthOnDamageReceived(damage);
    if (IsInstigatorInBattle(damage))
        simulationData.HealthHandler->AddHealthOnDamageDealt(damage);
}

void AttackSystem::CreateDamageHitModifiers(
    const DamageHit& damageHit, const Damage& damage, ChampionComponent& targetChampion)
{
    if (damageHit.DamageHitModifiers)
        entityFactory.CreateModifiers(damage.Instigator, &targetChampion, *damageHit.DamageHitModifiers);
}

}
