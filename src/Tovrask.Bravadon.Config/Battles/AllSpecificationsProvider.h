#pragma once

#include "Tovrask.Bravadon.Simulation.AllSpecification/AllSpecifications.h"

namespace Tovrask::Bravadon::Config
{

struct Catalogs;

// What battles need of the catalogs, by the ids of the entries. Two with the same id are an error.
Simulation::AllSpecifications GetAllSpecifications(
    const Catalogs& catalogs, const Simulation::BattleSpecification& battleSpecification);

}
