#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"

namespace Tovrask::Bravadon::Simulation
{

// Adds a number to a hash. The multiplication spreads the bits of the hash.
constexpr uint64_t AddToHash(uint64_t hash, uint64_t number)
{
    constexpr uint64_t GoldenRatio = 0x9E3779B97F4A7C15;
    return (hash + number) * GoldenRatio;
}

// Detects quiet phases of a battle. Often all champions stand still and attack, and only health and time change. Then
// systems can reuse their results of the last tick.
class Lull
{
public:
    explicit Lull(World& world);

    // Changes whenever a champion is added or removed, and with every call of NoteChange.
    int ArmyVersion() const { return champions.Changes() + notedChanges; }
    // Like ArmyVersion, but also changes when a hero or an effect is added or removed.
    int Version() const { return ArmyVersion() + heroes.Changes() + modifiers.Changes(); }
    // Must be called after a change of a champion's team, specification or base status. It must also be called if a
    // champion's status is changed outside of the modifier system's update.
    void NoteChange() { ++notedChanges; }
    // Changes whenever a champion loses all its health, is replaced or is revived.
    uint64_t HashOfTheFallen() const;

    // Lets time pass for all modifiers. Their lifetimes are only updated when a modifier may have ended. Returns true
    // if a lifetime has run out.
    bool PassTime(Fix time);
    // Must be called before the lifetimes of modifiers are read or changed.
    void UpdateLifetimes();

    // true if all statuses are still those of the last tick; set by ModifierSystem
    bool AreStatusesSettled = false;
    // true if nobody moved, waited or searched for a path in the last update of positions and paths
    bool HaveAllStood = false;
    // true if statuses and positions are settled, so that all champions keep their position, enemy and direction in
    // this tick
    bool IsStandoff = false;

private:
    void AgeModifiers();

    Filter<ChampionComponent> champions;
    Filter<HeroComponent> heroes;
    Filter<ModifierComponent> modifiers;
    int notedChanges = 0;
    Fix pendingTime;      // time that has passed, but is not yet subtracted from the lifetimes
    Fix timeUntilNextEnd; // from the last update of the lifetimes until the next modifier ends; 0 if unknown
};

}
