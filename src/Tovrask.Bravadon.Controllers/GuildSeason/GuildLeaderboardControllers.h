#pragma once

#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonStateController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonLeaderboardsStateModel.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildLeaderboardViews.h"

namespace Tovrask::Bravadon::Config
{
struct GuildSeasonLeaderboardsStateConfig;
struct GuildWeeklySplitStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentModifierData;
}

namespace Tovrask::Bravadon::Controllers
{

// A leaderboard of guilds. Its currency bar shows only the close button, which works like the back key.
template<class TUiView>
class GuildLeaderboardStateController : public GuildSeasonStateController<TUiView>, public ITabNavigation
{
public:
    TabFamily GetNavigationType() const override { return TabFamily::GuildLeaderboard; }

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return Data::CurrencyStatusSettings{
            .AllowCurrencyRedirects = true,
            .HideVaultIcon = true,
            .SoftCurrencyVisible = false,
            .PremiumCurrencyVisible = false,
            .OnCloseButtonClicked = [this] { this->OnBackButtonPressed(); },
        };
    }

protected:
    using GuildSeasonStateController<TUiView>::GuildSeasonStateController;
};

// Shows the guild among its rivals of the week, with the week's rules and rewards, or the final standings.
class GuildWeeklySplitStateController : public GuildLeaderboardStateController<Views::GuildWeeklySplitStateUiView>
{
public:
    GuildWeeklySplitStateController(Controllers::Context& context, GuildWeeklySplitStateArgs args);

    const GuildWeeklySplitStateArgs Args;

    bool ShouldShowTabsNavigationBar() const override
    {
        return Args.UiViewState == GuildWeeklySplitUiViewState::Navigation;
    }

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { PopState(); }

private:
    const Config::GuildWeeklySplitStateConfig& StateConfig() const;
    void SetUpRunningWeek(const List<Ref<Data::TournamentModifierData>>& modifiers);
    void ReloadGuildEntries(const Networking::GuildsLeaderboard* leaderboard);
    void OpenRewardsTooltip();
};

// Shows the best guilds by their crowns of the season. Headings show the rewards for each group of places.
class GuildSeasonLeaderboardsStateController
    : public GuildLeaderboardStateController<Views::GuildSeasonLeaderboardsStateUiView>
{
public:
    GuildSeasonLeaderboardsStateController(Controllers::Context& context, GuildSeasonLeaderboardsStateArgs args);

    const GuildSeasonLeaderboardsStateArgs StateArgs;

    bool ShouldShowTabsNavigationBar() const override { return StateArgs.ShowTabsNavigationBar; }

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override;

private:
    const Config::GuildSeasonLeaderboardsStateConfig& StateConfig() const;
    void ReloadGuildEntries();
    void ShowGuilds(const Networking::GuildsLeaderboard& leaderboard);
    Data::GuildCellViewData DescribeOwnGuild(const Networking::GuildsLeaderboard& leaderboard); // uses ownRow
    Data::GuildCellViewData GetGuildCellViewData(const Networking::GuildInfoBase& guild, int index);
    Views::RowList::Row MakeDivider(const Logic::GuildRewardBand& band);
    std::string GetPlacesText(const Logic::GuildRewardBand& band) const;
    void JumpToCellIfNeeded();

    const Logic::GuildSeasonLeaderboardsStateModel model;
    std::optional<int> ownRow; // the row of the player's guild, if the guild is listed
};

}
