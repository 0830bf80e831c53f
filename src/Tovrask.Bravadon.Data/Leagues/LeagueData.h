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

// Returns the hash by which the player's data lists a claimed reward. If the league, the id or the amount changes, the
// reward can be claimed again.
std::string GetHashOfClaimedReward(const std::string& leagueId, const std::string& rewardId, int amount);

// A reward on the way from one league to the next.
struct LeagueIntermediateRewardData
{
    Data::LeagueMapData LeagueMapData;
    const std::string RewardId;
    const LeaguesMapMilestoneType RewardType{};
    const int CurrencyAmount = 0;
    // position on the path, from 0 to 1; -1 for an unlockable that the map does not show
    const float NormalizedValue = 0;
    const int ProgressionAmount = 0; // the prestige points that are needed for the reward
    const bool FlippedIcon = false;
    const std::string ComputedHash = GetHashOfClaimedReward(LeagueMapData.LeagueId, RewardId, CurrencyAmount);
    std::function<void()> PlayFadeCallback = nullptr;

    static bool IsArmySize(std::string_view rewardId) { return rewardId.starts_with("army-size"); }
    bool IsArmySizeReward() const { return IsArmySize(RewardId); }
};

}
