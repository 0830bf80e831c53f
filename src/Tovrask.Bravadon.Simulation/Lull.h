#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"
#include "Tovrask.Bravadon.Simulation/Forward.h"

namespace Tovrask::Bravadon::Simulation
{

// Often everybody stands and strikes, and nothing changes but health and time. Here systems learn whether what they
// found out in the last tick still holds.
class Lull
{
public:
    explicit Lull(World& world);

    // Another one whenever a champion has come or gone, and with every noted change.
    int ArmyVersion() const { return champions.Changes() + notedChanges; }
    // The same, also with every hero and every effect.
    int Version() const { return ArmyVersion() + heroes.Changes() + modifiers.Changes(); }
    // For whoever changes a champion's team, specification or base status, or writes into its status at another time
    // than the modifier system does.
    void NoteChange() { ++notedChanges; }
    // Another one whenever somebody has fallen or risen again.
    uint64_t HashOfTheFallen() const;

    // All modifiers grow older, but they learn of it only when one of them ends. Whether that may be so now.
    bool PassTime(Fix time);
    // For whoever reads or changes their lifetimes.
    void UpdateLifetimes();

    // The statuses are still those of the last tick. ModifierSystem decides this.
    bool AreStatusesSettled = false;
    // In the last update of places and ways nobody moved, waited or looked for a way.
    bool HaveAllStood = false;
    // So in this tick, with the same statuses, everybody would keep place, enemy and direction.
    bool IsStandoff = false;

private:
    void AgeModifiers();

    Filter<ChampionComponent> champions;
    Filter<HeroComponent> heroes;
    Filter<ModifierComponent> modifiers;
    int notedChanges = 0;
    Fix untoldTime;
    Fix timeUntilNextEnd; // From when the untold time began. Zero when it is not known.
};

}
