#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

#include <vector>

namespace Tovrask::Bravadon::Config
{
struct StartupStateConfig;
}

namespace Content
{

struct Asset;

std::vector<Asset> AuthoredContent(); // of the repository

// The same as the game gets it, for tests and tools.
const Tovrask::Bravadon::Config::StartupStateConfig& AuthoredGame();
const Tovrask::Bravadon::Simulation::AllSpecifications& AuthoredSpecifications();
const Base::Record& AuthoredObject(const std::string& guid); // "server/Tables"

}
