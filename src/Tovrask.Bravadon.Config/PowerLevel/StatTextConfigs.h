#pragma once

#include "Base/Record.h"
#include "Host/Scene/Color.h"

namespace Tovrask::Bravadon::Config
{

// A row of values in the text of an artifact or synergy.
struct BoostStatsPair
{
    std::vector<float> statBatch;
    bool colorBatch = false;
    STRUCT_TYPE
};

struct BoostStatsConfig
{
    std::vector<BoostStatsPair> boostStats;
    STRUCT_TYPE
};

struct BoostTooltipConfig : Record
{
    Host::Color activeTextColor;
    Host::Color inactiveTextColor;
    int textSizeNumber = 0;
    RECORD_TYPE

    std::string ActiveTextHexColor() const { return activeTextColor.ToRgbText(); }
    std::string InactiveTextHexColor() const { return inactiveTextColor.ToRgbText(); }
};

// Values in the text of a champion's ability.
struct StaticStatsConfig
{
    std::vector<float> staticStatsConfig;
    STRUCT_TYPE
};

// Formulas in the texts of a hero's abilities.
struct FormulaStatsConfig
{
    std::vector<std::string> passiveAbilityFormulas;
    std::vector<std::string> triggeredAbilityFormulas;
    STRUCT_TYPE
};

}
