#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct BoostStatsConfig;
}

namespace Tovrask::Bravadon::Data
{

// What the text about the boosts of an artifact or synergy is made from.
struct TooltipLocalizationData
{
    const Config::BoostStatsConfig* BoostStatsConfig = nullptr;
    int ActiveTier = 0;               // Its values stand out.
    std::string ActiveTextHexColor;   // "RRGGBB"
    std::string InactiveTextHexColor; // "RRGGBB"
    int TextSizeNumber = 100;         // Percent.
    std::string LocalizationKey;
};

}
