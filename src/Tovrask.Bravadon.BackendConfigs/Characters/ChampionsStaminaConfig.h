#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct ChampionsStaminaConfig : Record
{
    float StaminaFactor = 0; // The total stamina is this factor × battles × army size.
    int MaxStaminaPerUnit = 0;
    Map<std::string, int> RarityWeights; // decide how the total is shared among champions
    RECORD_TYPE
};

}
