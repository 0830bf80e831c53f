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
    bool IsChest = false; // "x3" for "3"
};

// What a place or a rank earns.
struct TierRewardTooltipViewData
{
    AssetReference TierSprite;
    std::string TopPlayersText;
    std::vector<TooltipRewardViewData> Rewards;
    int Standing = -1;
};

}
