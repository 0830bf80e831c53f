#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"

namespace Tovrask::Bravadon::Logic
{

// The entities of one army in a battle. The champions come first, row by row, and then the hero.
struct ArmyInfo
{
    std::vector<Simulation::Entity> Entities;
};

}
