#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct RankCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

std::string GetLocalizedRankName(const Config::RankCatalogEntry& rank); // "Gold II"

}
