#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Config/PowerLevel/StatTextConfigs.h"

namespace Tovrask::Bravadon::Config
{

// How a synergy looks, and its text with the numbers for each tier.
struct SynergyViewConfig : Record
{
    std::string nameKey;
    std::string tooltipDescriptionKey;
    AssetReference icon;
    AssetReference iconShine;
    Host::Color color;
    BoostStatsConfig boostStatsConfig;
    RECORD_TYPE
};

}
