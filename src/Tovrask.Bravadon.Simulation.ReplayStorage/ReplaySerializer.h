#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

std::string ToJson(const Replay& replay);
std::string ToJson(const Army& army); // A document of its own.

// Null for "null"; a JsonException for other texts that are no such document.
Ref<Replay> ReplayFromJson(std::string_view json);
Ref<Army> ArmyFromJson(std::string_view json);

}
