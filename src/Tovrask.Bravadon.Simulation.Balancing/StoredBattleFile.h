#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;

struct StoredBattleException : Exception
{
    using Exception::Exception;
};

enum class Heroes
{
    Optional,
    Needed, // to show the battle
};

// For a file that somebody names to a program. The error's message names the file and what is wrong with it.
Ref<ReplayStorage::Replay> ReadStoredBattle(
    const std::string& path, const AllSpecifications& specifications, Heroes heroes);

}
