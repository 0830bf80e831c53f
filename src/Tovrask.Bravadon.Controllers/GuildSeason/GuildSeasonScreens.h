#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct RewardAmountConfig;
}

namespace Tovrask::Bravadon::Data
{
struct GuildWeekInfoData;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildsLeaderboard;
}

namespace Tovrask::Bravadon::Logic
{
class TabsNavigationModel;
}

namespace Tovrask::Bravadon::Controllers
{

struct GuildArenaHubStateArgs
{
    std::string PreviousStateId;
    std::optional<int> GuildCrownsAmount; // won in the tournament that has just ended
};

enum class GuildWeeklySplitUiViewState
{
    Navigation,
    NoNavigation,
    Rewards, // The screen shows only the final standings.
};

struct GuildWeeklySplitStateArgs
{
    Ref<Data::GuildWeekInfoData> WeekInfo;
    Ref<Networking::GuildsLeaderboard> GuildsLeaderboard; // null if it is not loaded yet
    GuildWeeklySplitUiViewState UiViewState = GuildWeeklySplitUiViewState::Navigation;
    bool ShowQualificationWeekInfo = false;
    bool ShowSeasonScore = false; // true for the final standings of a season
    std::string PreviousStateId;
};

struct GuildSeasonLeaderboardsStateArgs
{
    bool ShowTabsNavigationBar = false;
    bool ShowSeasonEndAfterFinish = false; // Closing the screen opens the season's rewards.
    std::string PreviousStateId;
};

enum class GuildRewardsScreenType
{
    Week,
    Season,
};

struct GuildRewardsStateArgs
{
    List<Ref<BackendConfigs::RewardAmountConfig>> RewardConfigs;
    GuildRewardsScreenType ScreenType = GuildRewardsScreenType::Week;
    std::string RewardTierGroupId; // the screen of a season gets the frame of the highest rank in this group

    bool IsSeason() const { return ScreenType == GuildRewardsScreenType::Season; }
};

struct GuildSeasonWeekStartStateArgs
{
    bool IsSeasonScreen = false;
};

State NewGuildArenaHubState(Context& context, GuildArenaHubStateArgs args);
State NewGuildWeeklySplitState(Context& context, GuildWeeklySplitStateArgs args);
State NewRunningGuildWeekState(Context& context, std::string previousStateId); // shows the tabs for the leaderboards
State NewGuildSeasonLeaderboardsState(Context& context, GuildSeasonLeaderboardsStateArgs args);
State NewGuildRewardsState(Context& context, GuildRewardsStateArgs args);
State NewGuildSeasonWeekStartState(Context& context, GuildSeasonWeekStartStateArgs args);
State NewGuildLegalComplianceState(Context& context);

GuildAutoOpen NewGuildRewardsAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine);
GuildAutoOpen NewShowGuildComplianceAutoOpen(Context& context, ScreenStack::ScreenMachine& screenMachine);

void AddGuildLeaderboardTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenStack::ScreenMachine& machine);

}
