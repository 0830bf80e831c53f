#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BonusPackRewardBackendConfig : Record
{
    std::string RewardType; // "CURRENCY", or "SPECIAL" for a chest.
    std::string Id;
    int Amount = 0;
    RECORD_TYPE
};

// A pack that a shop sells for a currency of the game.
struct BonusPackBackendConfig : Record
{
    std::string Id;
    std::string BackendId;
    int Price = 0;
    std::string PriceCurrency;
    List<Ref<BonusPackRewardBackendConfig>> Rewards;
    RECORD_TYPE
};

}
