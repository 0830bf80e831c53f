#pragma once

#include <functional>
#include <string_view>

// Says nothing until a host registers a sink. Battles of all threads share it, so it is registered before the first
// one.
namespace Tovrask::Bravadon::Simulation::SimulationLogger
{

void Register(std::function<void(std::string_view)> logger);
void Log(std::string_view message);

}
