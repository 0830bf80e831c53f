#pragma once

#include <functional>
#include <string_view>

// For hosts that register a logger. Ours do not. Battles of all threads share the logger, so it must be registered
// before the first battle.
namespace Tovrask::Bravadon::Simulation::SimulationLogger
{

void Register(std::function<void(std::string_view)> logger);
void Log(std::string_view message);

}
