#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"

namespace Tovrask::Bravadon::Simulation
{
// For most of a battle everybody stands and strikes, and nothing changes but health and time. Here systems learn
// whether what they found out in the last tick still holds.
class Lull
{
public:
    explicit Lull(World& world);

    // Another one whenever a champion has come or gone, and with every noted change.
    int ArmyVersion() const { return champions.Changes() + notedChanges; }
    // For whoever changes a champion's team, specification or base status, or writes into its status at another time
    // than the modifier system does.
    void NoteChange() { ++notedChanges; }
    // Another one whenever somebody has fallen or risen again.
    uint64_t HashOfTheFallen() const;

    // In the last update of places and ways nobody moved, waited or looked for a way.
    bool HaveAllStood = false;
    // So in this tick, with the same statuses, everybody would keep place, enemy and direction.
    bool IsStandoff = false;

private:
    Filter<ChampionComponent> champions;
    int notedChanges = 0;
};
}
