#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct ChampionsStaminaConfig : Record
{
    float StaminaFactor = 0; // The total stamina is this factor × battles × army size.
    int MaxStaminaPerUnit = 0;
    Map<std::string, int> RarityWeights; // A champion with a higher weight gets more of the total stamina.
    RECORD_TYPE
};

}
