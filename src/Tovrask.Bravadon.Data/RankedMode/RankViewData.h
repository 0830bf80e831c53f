#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"
#include "Tovrask.Bravadon.Data/Rewards/TooltipRewardViewData.h"

#include <optional>
#include <variant>

namespace Tovrask::Bravadon::Config
{
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Data
{

enum class RankChangeStep
{
    SequenceEnd,
    TierUp,
    TierDown,
    RankUp,
    MythicRankUp,
    RankDown,
};

enum class RankDisplayType
{
    Passed,
    Current,
    Locked,
};

enum class RankedLeaderboardTab
{
    Local,
    Global,
};

// The trophies needed for a rank and for the next rank. For the top rank, both numbers are the same.
struct TrophySpan
{
    int Minimum = 0;
    int Next = 0;

    float Fill(float trophies) const;
    std::string Text(int trophies) const; // "420/500"
};

struct RankDisplayCellViewData
{
    RankDisplayType DisplayType{};
    std::string RankName;
    const Config::RankViewConfig* Rank = nullptr;
    TrophySpan Span;
    int CurrentTrophies = 0;
    bool ShowTrophyText = false;
    bool ShowLockImage = false;
    bool ShowBasicVfxShine = false;
    bool ShowMythicVfxShine = false;
};

struct TierDisplayCellViewData
{
    std::vector<RankDisplayCellViewData> Ranks;     // the highest first
    std::vector<TooltipRewardViewData> RankRewards; // empty if no season rewards are offered
};

struct RanksProgressionViewData
{
    std::vector<TierDisplayCellViewData> Tiers; // the highest first
    std::string PointsNeededText;               // Empty once ranked play is unlocked.
    bool ShowPlayRanksText = false;
    bool ShowSeasonNotAvailableText = false;
};

// A player's row in the leaderboard. Its texts contain markup.
struct RankedLeaderboardViewData
{
    std::string PlayerNameWithDecorators;
    std::string GuildName;
    std::string SocialId;
    PlayerAvatarViewData AvatarViewData;
    int Trophies = 0;
    std::optional<int> Position;
    int PlacesToMove = 0; // number of rows that this row moves down to its new position; negative if it moves up
    bool IsLocalUser = false;
};

// The rewards for a range of positions, shown above the players who get them.
struct RankedLeaderboardRewardCellViewData
{
    std::string RewardText;
    std::vector<TooltipRewardViewData> Rewards;
};

using RankedLeaderboardCell = std::variant<RankedLeaderboardViewData, RankedLeaderboardRewardCellViewData>;

}
