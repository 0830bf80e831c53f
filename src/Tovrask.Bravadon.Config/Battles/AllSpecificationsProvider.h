#pragma once

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

namespace Tovrask::Bravadon::Config
{

struct Catalogs;

// Returns the battle data of all catalog entries, by id. If two entries have the same id, this is an error.
Simulation::AllSpecifications GetAllSpecifications(
    const Catalogs& catalogs, const Simulation::BattleSpecification& battleSpecification);

}
