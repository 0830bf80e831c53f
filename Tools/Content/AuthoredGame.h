#pragma once

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

namespace Tovrask::Bravadon::Config
{
struct StartupStateConfig;
}

namespace Content
{

// The content of the repository as the game gets it, for tests and for balancing.
const Tovrask::Bravadon::Config::StartupStateConfig& AuthoredGame();
const Tovrask::Bravadon::Simulation::AllSpecifications& AuthoredSpecifications();

}
