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

// The trophies from one rank to the next. The top rank is its own next one.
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
    std::vector<TooltipRewardViewData> RankRewards; // None outside a season.
};

struct RanksProgressionViewData
{
    std::vector<TierDisplayCellViewData> Tiers; // the highest first
    std::string PointsNeededText;               // Empty once ranked play is unlocked.
    bool ShowPlayRanksText = false;
    bool ShowSeasonNotAvailableText = false;
};

// A player's row. Its texts are marked up.
struct RankedLeaderboardViewData
{
    std::string PlayerNameWithDecorators;
    std::string GuildName;
    std::string SocialId;
    PlayerAvatarViewData AvatarViewData;
    int Trophies = 0;
    std::optional<int> Position;
    int PlacesToMove = 0; // downwards, while the old order is shown
    bool IsLocalUser = false;
};

// Above the players who earn this.
struct RankedLeaderboardRewardCellViewData
{
    std::string RewardText;
    std::vector<TooltipRewardViewData> Rewards;
};

using RankedLeaderboardCell = std::variant<RankedLeaderboardViewData, RankedLeaderboardRewardCellViewData>;

}
