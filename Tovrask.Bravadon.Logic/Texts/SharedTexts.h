#pragma once

#include "Host/Scene/Color.h"

#include <string>

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct SeasonCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

std::string GetLocalizedSeasonName(const Config::SeasonCatalogEntry* season); // Empty for none.
std::string GetLocalizedValueText(float fraction);                            // "38%" for 0.375

// Of the origin with this id, else of the class.
Host::Color GetModifierClassOriginColor(const Config::Catalogs& catalogs, const std::string& id);
std::string GetModifierClassOrOriginLocalizedText(const Config::Catalogs& catalogs, const std::string& id);

}
