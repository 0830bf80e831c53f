#include "Tovrask.Bravadon.Simulation/SimulationLogger.h"

namespace Tovrask::Bravadon::Simulation::SimulationLogger
{

namespace
{

std::function<void(std::string_view)> registered;

}

void Register(std::function<void(std::string_view)> logger) { registered = std::move(logger); }

void Log(std::string_view message)
{
    if (registered)
        registered(message);
}

}
