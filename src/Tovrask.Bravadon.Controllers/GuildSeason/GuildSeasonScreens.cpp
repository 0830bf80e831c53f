#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Screens/EventBasedAutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Navigation/TabsNavigationModel.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::GuildsSeasonHandler;
using ScreenStack::ScreenMachine;

namespace
{

constexpr TimeSpan LongestWait = TimeSpan::FromSeconds(10);

Logic::SocialContext& SocialOf(const Context& context) { return Need(context.Application.Social); }

void StartSeasonEndFlow(Context& context, ScreenMachine& machine)
{
    GuildsSeasonHandler& season = SocialOf(context).GuildsSeason;
    if (season.IsEligibleToSeasonRewards()) // After this screen, the rewards screen finishes the season.
        return machine.PresentState(NewGuildSeasonLeaderboardsState(
            context, {.ShowSeasonEndAfterFinish = true, .PreviousStateId = machine.CurrentState()->Id()}));

    season.FinishSeason();
    machine.PresentState(NewGuildSeasonWeekStartState(context, {.IsSeasonScreen = true}));
}

// Call this only if IsEligibleToWeeklySplitRewards() returns true. Then the leaderboard with the results exists.
void PresentWeeklySplitRewards(Context& context, ScreenMachine& machine)
{
    const GuildsSeasonHandler& season = SocialOf(context).GuildsSeason;
    const auto& week = Logic::GetRewardsForSeasonWeekIndex(
        season.RewardsConfig().WeeklyPositionRewards, season.GetCurrentWeekInfo()->WeekIndex->Week);
    const auto leaderboard = season.GetGuildsLeaderboard(/*isSeason=*/false);
    const int place = leaderboard->ComputePlace(SocialOf(context).Guilds.GetGuild()->BaseInfo.Get());
    const auto& tier = Logic::GetRewardTierForPlace(week.PositionRewards, place);
    const GuildRewardsStateArgs rewards{
        .RewardConfigs = tier.Rewards,
        .ScreenType = GuildRewardsScreenType::Week,
        .RewardTierGroupId = tier.RewardTierGroupId,
    };
    machine.PresentState(NewGuildRewardsState(context, rewards));
}

// FetchSeasonResultsAsync repeats its request until it succeeds, so this function stops waiting after LongestWait.
Task<Logic::LoaderResult> FetchSeasonResults(GuildsSeasonHandler* season)
{
    try
    {
        co_await WithTimeout(season->FetchSeasonResultsAsync(), LongestWait);
    }
    catch (const TimeoutException&)
    {
        co_return Logic::LoaderResult::Failed;
    }
    season->Refresh();
    co_return Logic::LoaderResult::Succeeded;
}

void StartWeeklySplitEndFlow(Context& context, ScreenMachine& machine)
{
    GuildsSeasonHandler& season = SocialOf(context).GuildsSeason;
    if (season.IsEligibleToWeeklySplitRewards()) // The rewards screen finishes the week.
        return PresentWeeklySplitRewards(context, machine);

    season.FinishWeek();
    if (!season.ShouldFinishSeason())
        return machine.PresentState(NewGuildSeasonWeekStartState(context, {.IsSeasonScreen = false}));

    // After this loading screen has closed, NewGuildRewardsAutoOpen is checked again. It then finishes the season.
    machine.CurrentState()->PushState(NewLoadingState(context,
        {
            .AsyncLoader = [&season] { return FetchSeasonResults(&season); },
            .LoaderName = "GuildSeasonResults",
            .OnAbortRetry = [&context] { Need(context.NavigationController).OpenHomeStateOrTournament(); },
        }));
}

}

GuildAutoOpen NewGuildRewardsAutoOpen(Context& context, ScreenMachine& screenMachine)
{
    GuildsSeasonHandler& season = SocialOf(context).GuildsSeason;
    const auto canFinish = [&context, &season]
    { return GuildHubStateHandler::HasGuild(context) && (season.CanFinishWeek() || season.CanFinishSeason()); };
    return std::make_shared<EventBasedAutoOpen>(screenMachine, season.OnResultsArrived, "GuildRewardsStateController",
        canFinish,
        [&context, &screenMachine, &season, canFinish]
        {
            if (!canFinish()) // An event opens the entry without checking its condition.
                return;

            if (season.CanFinishSeason())
                StartSeasonEndFlow(context, screenMachine);
            else
                StartWeeklySplitEndFlow(context, screenMachine);
        });
}

GuildAutoOpen NewShowGuildComplianceAutoOpen(Context& context, ScreenMachine& screenMachine)
{
    Logic::GuildsHandler& guilds = SocialOf(context).Guilds;
    return NewMembershipAutoOpen(
        context, screenMachine, "GuildLegalComplianceState", [&guilds] { return guilds.NeedToShowGuildCompliance(); },
        [&context, &screenMachine, &guilds]
        {
            // The rules open once for each membership, even if the player leaves them with the back button.
            guilds.ResetNeedToShowGuildCompliance();
            screenMachine.PresentState(NewGuildLegalComplianceState(context));
        });
}

State NewRunningGuildWeekState(Context& context, std::string previousStateId)
{
    const GuildsSeasonHandler& season = SocialOf(context).GuildsSeason;
    GuildWeeklySplitStateArgs args{
        .WeekInfo = season.GetCurrentWeekInfo(),
        .GuildsLeaderboard = season.GetGuildsLeaderboard(/*isSeason=*/false),
        .ShowQualificationWeekInfo = season.IsQualificationWeek(),
        .PreviousStateId = std::move(previousStateId),
    };
    return NewGuildWeeklySplitState(context, std::move(args));
}

void AddGuildLeaderboardTabs(Logic::TabsNavigationModel& tabs, Context& context, ScreenMachine& machine)
{
    tabs.AddTab("GuildSeasonLeaderboardsState", "guilds_season.guild_leaderboard",
        [&context, &machine]
        {
            IStateBase& screen = Need(machine.CurrentState());
            screen.ReplaceState(NewGuildSeasonLeaderboardsState(
                context, {.ShowTabsNavigationBar = true, .PreviousStateId = screen.Id()}));
        });
    tabs.AddTab("GuildWeeklySplitStateController", "guilds_season.weekly_rivals",
        [&context, &machine]
        {
            IStateBase& screen = Need(machine.CurrentState());
            screen.ReplaceState(NewRunningGuildWeekState(context, screen.Id()));
        });
    tabs.AddTab("HallOfFameState", "hall_of_fame.title",
        [&context, &machine]
        { machine.CurrentState()->PushState(NewHallOfFameState(context, Data::HallOfFameType::Guilds)); });
}

}
