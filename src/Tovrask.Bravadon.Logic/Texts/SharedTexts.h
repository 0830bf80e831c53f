#pragma once

#include "Host/Scene/Color.h"

#include <string>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct IChampionSynergyEntry;
struct SeasonCatalogEntry;
}

namespace Tovrask::Bravadon::Simulation
{
struct SynergyBase;
}

namespace Tovrask::Bravadon::Logic
{

std::string GetLocalizedSeasonName(const Config::SeasonCatalogEntry* season); // empty if the season is null
std::string GetLocalizedValueText(float fraction);                            // "38%" for 0.375
std::string GetTopPlayersText(int lastPosition);                              // "Top 10", "First place"

const Config::IChampionSynergyEntry& GetClassOrOrigin(const Config::Catalogs& catalogs, const std::string& id);
const Simulation::SynergyBase& GetClassOrOriginSpecification(const Config::Catalogs& catalogs, const std::string& id);
Host::Color GetModifierClassOriginColor(const Config::Catalogs& catalogs, const std::string& id);
std::string GetModifierClassOrOriginLocalizedText(const Config::Catalogs& catalogs, const std::string& id);

}
