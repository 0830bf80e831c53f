#pragma once

#include "Tovrask.Bravadon.Simulation/SynergyProvider.h"

namespace Tovrask::Bravadon::Config
{
struct SynergyCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{

// A synergy of an army, with its catalog entry.
struct SynergyCatalogData
{
    const Config::SynergyCatalogEntry* CatalogEntry = nullptr;
    Simulation::SynergyData Data;
};

}
