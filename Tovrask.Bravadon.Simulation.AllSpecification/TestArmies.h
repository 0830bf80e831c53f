#pragma once

#include <filesystem>

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

namespace Tovrask::Bravadon::Simulation
{
// The specifications in the folder TestArmies, for tests and measurements: small, but with every kind of effect.
const AllSpecifications& TestArmies();

// A file or folder of the repository, for tests that are started in it or somewhere below.
std::filesystem::path FindInRepository(const std::filesystem::path& name);
}
