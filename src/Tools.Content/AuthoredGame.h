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

std::vector<Asset> AuthoredContent(); // the content in the repository

// The content of the repository in the form that the game uses, for tests and tools.
const Tovrask::Bravadon::Config::StartupStateConfig& AuthoredGame();
const Tovrask::Bravadon::Simulation::AllSpecifications& AuthoredSpecifications();
const Base::Record& AuthoredObject(const std::string& guid); // a guid is a path such as "server/Tables"

}
