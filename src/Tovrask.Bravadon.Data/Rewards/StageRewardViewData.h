#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Data
{

enum class StageRewardType
{
    Prestige,
    Currency,
    Card,
    Recruit,
    Chest,
};

// A reward of a stage, as a small cell.
struct StageRewardViewData
{
    StageRewardType Type{};
    AssetReference Icon;
    AssetReference Material;
    std::string AmountString;
    float Size = 1; // Scale of the icon.
};

}
