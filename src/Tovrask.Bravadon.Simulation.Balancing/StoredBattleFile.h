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
    Needed, // The battle can only be shown with heroes.
};

// Reads a file whose path was given to a program. The message of an error contains the path and the reason.
Ref<ReplayStorage::Replay> ReadStoredBattle(
    const std::string& path, const AllSpecifications& specifications, Heroes heroes);

}
