#pragma once

#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{

std::string ToJson(const Replay& replay);
std::string ToJson(const Army& army); // Writes the army as a separate document.

// Both functions return null for the text "null". They throw a JsonException if the text is not a replay or an army.
Ref<Replay> ReplayFromJson(std::string_view json);
Ref<Army> ArmyFromJson(std::string_view json);

}
