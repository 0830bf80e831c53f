#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardIconViewData.h"

#include <span>

namespace Tovrask::Bravadon::Data
{

struct RewardTrackCellData
{
    RewardIconViewData Reward;
    int PrestigeTarget = 0;
    bool HasBeenClaimed = false;
    bool IsNewlyClaimed = false;
};

// From 0 to 1. The cells, the lowest first, are equally far apart whatever their targets.
float GetTrackProgress(std::span<const RewardTrackCellData> cells, float points);

}
