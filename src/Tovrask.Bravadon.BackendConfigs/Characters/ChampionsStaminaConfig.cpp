#include "Tovrask.Bravadon.BackendConfigs/Characters/ChampionsStaminaConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(ChampionsStaminaConfig, Record,
    FIELD(StaminaFactor, "sF"),
    FIELD(MaxStaminaPerUnit, "mSPU"),
    FIELD(RarityWeights, "rW"))

}
