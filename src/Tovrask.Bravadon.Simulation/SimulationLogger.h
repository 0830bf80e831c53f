#pragma once

#include <functional>
#include <string_view>

// Passes log messages to a function that a host can register. Our hosts register none. Battles of all threads share the
// function, so it must be registered before the first battle.
namespace Tovrask::Bravadon::Simulation::SimulationLogger
{

void Register(std::function<void(std::string_view)> logger);
void Log(std::string_view message);

}
