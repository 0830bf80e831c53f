#pragma once

#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"

namespace Tovrask::Bravadon::Simulation
{

struct AttackSpecification;

// The attributes of a champion. Each champion has a base status, made from its specification, and a current status,
// which is used in battle. The current status is a copy of the base status with the changes of all modifiers. It is
// rebuilt in every tick that may change it.
struct ChampionStatus
{
    StatusEffects CurrentEffects = StatusEffects::None;
    StatusEffects VisibleEffects = StatusEffects::None;
    StatusEffects CurrentEffectImmunities = StatusEffects::None;
    int32_t AttackRange = 0;
    Fix MaxHealth;
    Fix MaxMana;
    Fix Attack;
    const Simulation::AttackSpecification* AttackSpecification = nullptr;
    Fix Defense;
    Fix AttackRatePerSecond;
    Fix CriticalHitChancePercentage;
    Fix CriticalHitDamageBoostPercentage;
    Fix HitChancePercentage;
    Fix DodgeChancePercentage;
    Fix AccuracyChancePercentage;
    Fix HealingReceivedDebuff;
    Fix HealingReceivedBoost;
    Fix HealingDonePercentage;
    Fix HealDamageDonePercentage;
    Fix HealDamageReceivedPercentage;
    Fix DropEnemyDefensePercentage;
    Fix ManaRegenerationBonusPercentage;
    Fix Speed;

    Fix HealingReceivedPercentage() const { return Fix(100) + HealingReceivedBoost - HealingReceivedDebuff; }

    // Returns true if the champion has the effect and is not immune to it.
    bool HasEffect(StatusEffects effect) const
    {
        return Simulation::HasEffect(CurrentEffects, effect) && (effect == StatusEffects::None || !HasImmunity(effect));
    }
    bool HasOneOf(StatusEffects effects) const
    {
        return (CurrentEffects & ~CurrentEffectImmunities & effects) != StatusEffects::None;
    }
    bool HasVisibleEffect(StatusEffects effect) const
    {
        return HasEffect(effect) && Simulation::HasEffect(VisibleEffects, effect);
    }
    bool HasImmunity(StatusEffects effect) const { return Simulation::HasEffect(CurrentEffectImmunities, effect); }

    void AddEffect(StatusEffects effect, bool visible = true)
    {
        CurrentEffects |= effect;
        if (visible)
            VisibleEffects |= effect;
    }
    void RemoveEffect(StatusEffects effect)
    {
        CurrentEffects &= ~effect;
        VisibleEffects &= ~effect;
    }
    void ClearEffects() { CurrentEffects = StatusEffects::None; }
    void AddImmunity(StatusEffects effect) { CurrentEffectImmunities |= effect; }
    void RemoveImmunity(StatusEffects effect) { CurrentEffectImmunities &= ~effect; }

    // Debuffs do not add up: the strongest wins.
    void ApplyHealingDebuff(Fix debuffAmount)
    {
        if (HealingReceivedDebuff < debuffAmount)
            HealingReceivedDebuff = debuffAmount;
    }

    // Called for every champion in many ticks, so the copy is inlined.
    void ResetTo(const ChampionStatus& other) { __builtin_memcpy_inline(this, &other, sizeof(other)); }
    int32_t GetVerificationHash(const TeamComponent* team) const;
};
static_assert(std::is_trivially_copyable_v<ChampionStatus>);

}
