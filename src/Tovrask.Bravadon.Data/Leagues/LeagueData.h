#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct LeagueData : Record
{
    std::string ActiveLeagueId;
    List<std::string> UnlockedLeagues;
    List<std::string> ObtainedHashRewards; // The ComputedHash of each league reward given.
    int LeagueStartPrestigePoints = 0;
    int LeagueEndPrestigePoints = 0;
    RECORD_TYPE
};

struct LeagueMapData
{
    std::string LeagueId;
    int PrestigeAmountToUnlock = 0;
};

enum class LeaguesMapMilestoneType
{
    Chest,
    Currency,
    Unlockable,
    CardUnlock,
};

// A reward on the way from one league to the next.
struct LeagueIntermediateRewardData
{
    Data::LeagueMapData LeagueMapData;
    const std::string RewardId;
    const LeaguesMapMilestoneType RewardType;
    const int CurrencyAmount;
    const float NormalizedValue; // Place on the path, 0 to 1. -1: none.
    const int ProgressionAmount; // Prestige points that reach it.
    const bool FlippedIcon;

    // Ties a taken reward to its league, id and amount: changed, it can be taken again.
    const std::string ComputedHash;

    std::function<void()> PlayFadeCallback;

    LeagueIntermediateRewardData(Data::LeagueMapData leagueMapData, std::string rewardId,
        LeaguesMapMilestoneType rewardType, int currencyAmount, float normalizedValue, int progressionAmount,
        bool flippedIcon);

    static bool IsArmySize(std::string_view rewardId) { return rewardId.starts_with("army-size"); }
    bool IsArmySizeReward() const { return IsArmySize(RewardId); }
};

}
