#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct LeagueData : Record
{
    std::string ActiveLeagueId;
    List<std::string> UnlockedLeagues;
    List<std::string> ObtainedHashRewards; // the ComputedHash of each league reward that the player has received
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
    const float NormalizedValue; // position on the path, from 0 to 1; -1 for an unlockable that the map does not show
    const int ProgressionAmount; // the prestige points that are needed for the reward
    const bool FlippedIcon;

    // Identifies a claimed reward by league, id and amount. If one of them changes, the reward can be claimed again.
    const std::string ComputedHash;

    std::function<void()> PlayFadeCallback;

    LeagueIntermediateRewardData(Data::LeagueMapData leagueMapData, std::string rewardId,
        LeaguesMapMilestoneType rewardType, int currencyAmount, float normalizedValue, int progressionAmount,
        bool flippedIcon);

    static bool IsArmySize(std::string_view rewardId) { return rewardId.starts_with("army-size"); }
    bool IsArmySizeReward() const { return IsArmySize(RewardId); }
};

}
