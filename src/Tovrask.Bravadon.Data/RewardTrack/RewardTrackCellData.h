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

// Returns the progress from 0 to 1. The cells are sorted from the lowest to the highest, and have equal distances on
// the track.
float GetTrackProgress(std::span<const RewardTrackCellData> cells, float points);

}
