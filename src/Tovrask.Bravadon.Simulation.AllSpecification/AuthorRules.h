#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

struct AllSpecifications;

// What is allowed by the fields but would break a battle once it happens there: one line each, naming the asset.
std::vector<std::string> FindAuthorMistakes(const AllSpecifications& specifications);

}
