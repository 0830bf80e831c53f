#pragma once

#include "Tovrask.Bravadon.Data/Rewards/RewardIconViewData.h"

namespace Tovrask::Bravadon::Data
{

// How far the player has come on the way to the next tier.
struct BattlePassProgressViewData
{
    int Rank = 0; // Tiers reached; more than there are when the last one repeats.
    int TotalRanks = 0;
    int Points = 0; // above that rank
    int Requirement = 1;
    bool HasPremium = false;
    bool HasRewardsToClaim = false;
};

struct BattlePassCellData
{
    RewardIconViewData Reward;
    bool IsClaimed = false;
    bool IsClaimable = false;
    bool IsLocked = false; // It needs the premium pass.
};

// A tier's row.
struct BattlePassMilestoneCellData
{
    std::optional<BattlePassCellData> FreeCellData;
    std::optional<BattlePassCellData> PremiumCellData;
    int MilestoneIndex = 0;
    float Progress = 0; // of the line that leads to it
    bool Reached = false;
    bool IsCurrent = false; // the next one to reach
    bool IsLast = false;
    bool PlayUnlockAnimation = false;
};

struct BattlePassCatchUpTierViewData
{
    std::string TierText;
    bool IsCurrentTier = false;
};

}
