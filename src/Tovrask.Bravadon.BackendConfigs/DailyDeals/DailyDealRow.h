#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

// A possible daily deal. The game draws the deals of a day from these rows.
struct DailyDealRow : Record
{
    std::string MinimumLeagueBackendId;
    std::string MaximumLeagueBackendId;
    std::string Slot; // "ChestCurrency", "Hero", "Champion" or "Flex".
    float Weight = 0;
    Ref<BackendReward> Reward;
    int MinimumAmount = 0;
    int MaximumAmount = 0; // Inclusive.
    std::string PriceCurrencyBackendId;
    float PricePerAmount = 0;
    RECORD_TYPE
};

}
