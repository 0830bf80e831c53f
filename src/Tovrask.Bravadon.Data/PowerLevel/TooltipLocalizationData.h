#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct BoostStatsConfig;
}

namespace Tovrask::Bravadon::Data
{

// The data for the text about the boosts of an artifact or synergy.
struct TooltipLocalizationData
{
    const Config::BoostStatsConfig* BoostStatsConfig = nullptr;
    int ActiveTier = 0;               // The values of this tier are highlighted.
    std::string ActiveTextHexColor;   // "RRGGBB"
    std::string InactiveTextHexColor; // "RRGGBB"
    int TextSizeNumber = 100;         // Percent.
    std::string LocalizationKey;
};

}
