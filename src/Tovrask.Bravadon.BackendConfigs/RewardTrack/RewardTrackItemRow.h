#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct BackendReward;

struct RewardTrackItemRow : Record
{
    int MinimumPrestige = 0;
    std::optional<int> MaximumPrestige; // Absent: no limit.
    int RewardTier = 0;
    int CumulativePrestigePoints = 0;
    int MinimumAmount = 0;
    int MaximumAmount = 0; // Exclusive, unless equal to the minimum.
    Ref<BackendReward> Reward;
    RECORD_TYPE
};

}
