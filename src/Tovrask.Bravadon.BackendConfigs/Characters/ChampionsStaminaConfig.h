#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct ChampionsStaminaConfig : Record
{
    float StaminaFactor = 0; // Of battles times army size.
    int MaxStaminaPerUnit = 0;
    Map<std::string, int> RarityWeights; // For sharing it out.
    RECORD_TYPE
};

}
