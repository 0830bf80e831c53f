#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;

// Finds specifications that can be read but would break a battle. Returns a line for each mistake, with the name of the
// asset.
std::vector<std::string> FindAuthorMistakes(const AllSpecifications& specifications);

}
