#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;

// The properties of a mixed battle that a caller can choose.
struct MixedBattleWishes
{
    std::string BoardId; // empty for any board
    // Null for any size. There must be enough tiles on half of the board, and enough champions that are not minions.
    std::optional<int> ArmySize{};
};

// Returns a battle between two random armies like those of real players. Both armies have the same size and level, a
// hero and up to three artifacts. Each champion stands on or near its preferred tile. The same number always gives the
// same battle.
Ref<ReplayStorage::Replay> MakeMixedBattle(
    const AllSpecifications& specifications, int number, const MixedBattleWishes& wishes = {});

}
