#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"

namespace Tovrask::Bravadon::Logic
{

// What one army brought into a battle: its champions as they stand, row by row, then the hero.
struct ArmyInfo
{
    std::vector<Simulation::Entity> Entities;
};

}
