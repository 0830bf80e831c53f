#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;

// What is not left to chance.
struct MixedBattleWishes
{
    std::string BoardId;           // Empty: any.
    std::optional<int> ArmySize{}; // None: any.
};

// A battle between random armies such as players lead: both of one level and size, with heroes and artifacts, placed as
// their champions prefer. Each number gives other armies, always the same ones.
Ref<ReplayStorage::Replay> MakeMixedBattle(
    const AllSpecifications& specifications, int number, const MixedBattleWishes& wishes = {});

}
