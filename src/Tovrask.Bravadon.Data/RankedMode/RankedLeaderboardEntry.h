#pragma once

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Data
{

// A row of the ranked leaderboard.
struct RankedLeaderboardEntry
{
    std::string PlayerName;
    std::string CountryFlag;
    std::string AvatarId;
    std::string FrameId;
    std::string SocialId;
    std::string GuildName;
    int Trophies = 0;
    bool HasRankedPosition = false;
    int Position = 0;
    int PreviousPosition = 0; // the local player's position when the leaderboard was last opened
    bool IsLocalUser = false;
    int WinRate = 0;
};

struct RankedLeaderboardRewardUnit
{
    std::string RewardId;
    int Amount = 0;
};

// The rewards for a range of positions.
struct RankedLeaderboardRewardEntry
{
    int StartPosition = 0;
    int LastEligiblePosition = 0;
    std::string RewardText;
    std::vector<RankedLeaderboardRewardUnit> RewardUnits;
};

}
