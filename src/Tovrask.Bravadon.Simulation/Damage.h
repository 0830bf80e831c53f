#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

#include <vector>

namespace Tovrask::Bravadon::Simulation
{

struct AfterDamageModifier;
struct ModifierSpecificationBase;

struct Damage
{
    ModifierActorDataComponent* Instigator = nullptr; // what caused the damage; may be null, and need not be a champion
    ChampionComponent* Target = nullptr;
    Fix Amount;
    bool IsCriticalHit = false;
    bool IsAutoAttack = false;
    bool IsReflectDamage = false;
};

// Damage that is still to be applied, with the effects that its specification adds. The lists belong to the
// specification. Null means an empty list.
struct DamageHit
{
    using ModifierList = std::vector<const ModifierSpecificationBase*>;

    Simulation::Damage Damage;
    SingleFix DamageDelay;
    const ModifierList* DamageHitModifiers = nullptr; // effects that the target gets
    const ModifierList* OnKillModifiers = nullptr;    // effects that the killer gets if the target dies
    const std::vector<const AfterDamageModifier*>* AfterDamageModifiers = nullptr;
};

}
