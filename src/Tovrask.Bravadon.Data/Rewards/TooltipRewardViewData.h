#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

#include <vector>

namespace Tovrask::Bravadon::Data
{

// A small picture of a reward with its amount.
struct TooltipRewardViewData
{
    AssetReference Sprite;
    int Amount = 0;
    bool IsChest = false; // If true, the amount is written as "x3" instead of "3".
};

// The rewards for a position on a leaderboard or for a rank.
struct TierRewardTooltipViewData
{
    AssetReference TierSprite;
    std::string TopPlayersText;
    std::vector<TooltipRewardViewData> Rewards;
    int Standing = -1;
};

}
