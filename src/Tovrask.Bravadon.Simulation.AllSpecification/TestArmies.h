#pragma once

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

namespace Tovrask::Bravadon::Simulation
{

// The specifications in the folder TestArmies, for tests and measurements: small, but with every kind of effect.
const AllSpecifications& TestArmies();

}
