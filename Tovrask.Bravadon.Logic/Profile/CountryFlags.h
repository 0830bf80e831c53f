#pragma once

#include <string_view>

namespace Tovrask::Bravadon::BackendConfigs
{
struct CountryFlagsConfig;
}

namespace Tovrask::Bravadon::Logic
{
// Whether the player may see a flag. What some countries hide depends on both the chosen flag and the real country.
bool IsFlagAllowed(const BackendConfigs::CountryFlagsConfig& config, std::string_view playerSelectedFlag,
    std::string_view playerLegalFlag, std::string_view opponentFlagCode);
}
