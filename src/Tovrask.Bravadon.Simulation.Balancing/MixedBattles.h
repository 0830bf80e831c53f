#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;

// The properties of a mixed battle that are not random.
struct MixedBattleWishes
{
    std::string BoardId;           // empty for any board
    std::optional<int> ArmySize{}; // null for any size
};

// Returns a battle between two random armies like those of real players. Both have the same level and size, with heroes
// and artifacts, and their champions stand where they prefer to. Each number gives different armies, but always the
// same ones.
Ref<ReplayStorage::Replay> MakeMixedBattle(
    const AllSpecifications& specifications, int number, const MixedBattleWishes& wishes = {});

}
