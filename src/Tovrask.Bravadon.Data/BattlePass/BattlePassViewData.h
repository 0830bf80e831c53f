#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardIconViewData.h"

namespace Tovrask::Bravadon::Data
{

// How far the player has come on the way to the next tier.
struct BattlePassProgressViewData
{
    int Rank = 0; // the number of reached tiers; can exceed TotalRanks, because the last tier repeats
    int TotalRanks = 0;
    int Points = 0; // points since the last reached tier
    int Requirement = 1;
    bool HasPremium = false;
    bool HasRewardsToClaim = false;
};

struct BattlePassCellData
{
    RewardIconViewData Reward;
    bool IsClaimed = false;
    bool IsClaimable = false;
    bool IsLocked = false; // The reward needs the premium pass, which the player does not have.
};

// A tier's row.
struct BattlePassMilestoneCellData
{
    std::optional<BattlePassCellData> FreeCellData;
    std::optional<BattlePassCellData> PremiumCellData;
    int MilestoneIndex = 0;
    float Progress = 0; // how much of the line to this tier is filled, from 0 to 1
    bool Reached = false;
    bool IsCurrent = false; // the next tier to reach
    bool IsLast = false;
    bool PlayUnlockAnimation = false;
};

struct BattlePassCatchUpTierViewData
{
    std::string TierText;
    bool IsCurrentTier = false;
};

}
