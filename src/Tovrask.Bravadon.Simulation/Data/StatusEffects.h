/*
 * Defines the status effects as bits of one 32-bit integer, with the operators needed to combine,
 * remove and test them. Sets are built with |, and HasEffect asks whether one contains another.
 * The operators convert to int32_t and back, because a scoped enum has no bit operators of its
 * own.
 */
#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Simulation
{

// A set of flags.
enum class StatusEffects : int32_t
{
    // The empty set. Each other value is a single bit of its own, so a new effect needs the next
    // unused power of two.
    None = 0,
    Stun = 1,
    Stealth = 2,
    Taunt = 4,
    Reflect = 8,
    Enrage = 16,
    Fire = 32,
    Explode = 64,
    Poison = 128,
    Undying = 256,
    Resurrect = 512,
    Stasis = 1024,
    Knockup = 2048,
    Root = 4096,
    Disarm = 8192,
    Knockback = 16384,
    Invulnerable = 32768,
    Blinded = 65536,
    Grow = 131072,
    Aura = 262144,
    Freeze = 524288,
    MindControl = 1048576,
    HoldMovements = 2097152,
    SlowDown = 4194304,
    BlockHealing = 8388608,
    DeepWounds = 16777216,
    Fear = 33554432
};
ENUM_TYPE(StatusEffects)

constexpr StatusEffects operator|(StatusEffects left, StatusEffects right)
{
    return static_cast<StatusEffects>(static_cast<int32_t>(left) | static_cast<int32_t>(right));
}
constexpr StatusEffects operator&(StatusEffects left, StatusEffects right)
{
    return static_cast<StatusEffects>(static_cast<int32_t>(left) & static_cast<int32_t>(right));
}
// Meant for removing effects: effects &= ~Stun clears Stun and keeps the rest. The result alone
// also contains bits that belong to no effect.
constexpr StatusEffects operator~(StatusEffects effects)
{
    return static_cast<StatusEffects>(~static_cast<int32_t>(effects));
}
constexpr StatusEffects& operator|=(StatusEffects& left, StatusEffects right) { return left = left | right; }
constexpr StatusEffects& operator&=(StatusEffects& left, StatusEffects right) { return left = left & right; }

// Returns whether a set contains all flags of an effect. Every set contains None.
constexpr bool HasEffect(StatusEffects effects, StatusEffects effectToCheck)
{
    // Comparing with effectToCheck instead of 0 demands every flag: Stun | Taunt is 5 and contains
    // Taunt (5 & 4 = 4), but Stun alone does not contain both (1 & 5 = 1).
    return (effects & effectToCheck) == effectToCheck;
}

}
