#pragma once

#include <functional>
#include <string_view>

// For hosts that register a sink; ours do not. Battles of all threads share it, so register it before the first one.
namespace Tovrask::Bravadon::Simulation::SimulationLogger
{

void Register(std::function<void(std::string_view)> logger);
void Log(std::string_view message);

}
