#pragma once

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

namespace Tovrask::Bravadon::Config
{

struct Catalogs;

// Returns the battle data of all catalog entries, in one table for each kind. Throws if an id repeats in a table.
Simulation::AllSpecifications GetAllSpecifications(
    const Catalogs& catalogs, const Simulation::BattleSpecification& battleSpecification);

}
