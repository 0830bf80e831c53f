#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

// Converts armies to the format of stored battles, and back.
namespace Tovrask::Bravadon::Logic
{

Ref<Simulation::ReplayStorage::Army> ToReplayArmy(const Data::ArmyData& army); // The hero's health is not stored.
Ref<Data::ArmyData> ToArmyData(const Simulation::ReplayStorage::Army& army);

struct ReplayParameters
{
    std::string AuthorUid;
    const Data::ArmyData& TeamA;
    const Data::ArmyData& TeamB;
    std::string ArenaId;
    int RandomSeed = 0;
    int TicksPerSeconds = 60;
};
Ref<Simulation::ReplayStorage::Replay> CreateReplay(const ReplayParameters& parameters);

}
