#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildWeekControllers.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RewardsTooltipRows.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

GuildRewardsStateController::GuildRewardsStateController(Controllers::Context& context, GuildRewardsStateArgs args)
    : GuildSeasonStateController(context, "GuildRewardsStateController", ScreenType::Opaque),
      Model(context.User, context.Application, Guilds()),
      args(std::move(args))
{
}

void GuildRewardsStateController::OnCreate()
{
    GuildSeasonStateController::OnCreate();
    currentWeekInfo = Season().GetCurrentWeekInfo();
    leaderboard = Season().GetGuildsLeaderboard(IsSeason());
    if (!Guilds().GetGuild() || !currentWeekInfo || !leaderboard)
        return OpenGuildTabInstead();

    // If the game is closed before the player taps the claim button, this screen opens again. It then grants nothing.
    // Developers can open this screen before the week has ended. It then always grants the rewards.
    if (!CanFinish() || Model.TryMarkAsGranted(*currentWeekInfo->WeekIndex, IsSeason()))
    {
        Model.ClaimRewards(args.RewardConfigs, Context().Application.Banker);
        Context().Application.Banker.OnPresentsGranted.Raise(Model.GridRewards,
            {Source(), Data::GuildRewardAnalyticsCustomData{Guilds().GetGuild()->BaseInfo->GuildId}});
    }
    canPresentRewards = true;
    InitView();
    Listen(UiView().OnClaimButtonPressed(), &GuildRewardsStateController::PresentRewards);
    Listen(UiView().OnFinalStandingsButtonPressed(), &GuildRewardsStateController::PresentFinalStandings);
}

void GuildRewardsStateController::InitView()
{
    const RankedViewDataLoader looks{Catalogs(), AssetFactory()};
    const std::string standing = Model.GetStanding(leaderboard.Get());
    if (IsSeason())
        UiView().Init(Model.GetSeasonEndTitle(), standing, Model.GetSeasonCrownsScore(leaderboard.Get()),
            looks.TryLoadRankGroup(args.RewardTierGroupId));
    else
        UiView().Init(Model.GetTitle(currentWeekInfo->WeekIndex->Week, currentWeekInfo->WeeksInSeason), standing,
            Model.GetWeeklySplitCrownsScore(leaderboard.Get()), /*rank=*/nullptr);

    std::vector<std::string> rewardIds;
    for (const auto& reward : args.RewardConfigs)
        rewardIds.push_back(reward->Id);
    UiView().InitRewards(LoadGuaranteedRewards(looks, args.RewardConfigs), rewardIds);
    UiView().Crest().Setup(OwnCrest());
}

void GuildRewardsStateController::PresentFinalStandings()
{
    PushState(NewGuildWeeklySplitState(Context(), {
                                                      .WeekInfo = currentWeekInfo,
                                                      .GuildsLeaderboard = leaderboard,
                                                      .UiViewState = GuildWeeklySplitUiViewState::Rewards,
                                                      .ShowSeasonScore = IsSeason(),
                                                      .PreviousStateId = Id(),
                                                  }));
}

void GuildRewardsStateController::PresentRewards()
{
    if (!std::exchange(canPresentRewards, false))
        return;

    OnRewardsClaimed.Raise();
    if (CanFinish())
    {
        if (IsSeason())
            Season().FinishSeason();
        else
            Season().FinishWeek();
    }

    const auto presentNextState =
        [&context = Context(), &machine = Machine(), &season = Season(), isSeason = IsSeason()]
    {
        if (!isSeason && season.ShouldFinishSeason()) // The guild hub then shows the end of the season.
            GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(context, machine);
        else
            machine.PresentState(NewGuildSeasonWeekStartState(context, {.IsSeasonScreen = isSeason}));
    };
    RewardSequence::Start(Context(), Machine(), Model.GridRewards, {.source = Source()}, presentNextState);
}

GuildSeasonWeekStartStateController::GuildSeasonWeekStartStateController(
    Controllers::Context& context, GuildSeasonWeekStartStateArgs args)
    : GuildSeasonStateController(context, "GuildSeasonWeekStartState", ScreenType::Opaque), stateArgs(args)
{
}

void GuildSeasonWeekStartStateController::OnCreate()
{
    GuildSeasonStateController::OnCreate();
    if (Season().ShouldStartWeekOrSeason())
        Season().StartWeekOrSeason();
    const Ref<Data::GuildWeekInfoData> week = Season().GetCurrentWeekInfo();
    if (!week)
        return OpenGuildTabInstead();

    const auto& config = GetStateAsset<Config::GuildSeasonWeekStartStateConfig>();
    const Localizer& texts = Localizer::Instance();
    const int number = Logic::WeekNumber(week->WeekIndex->Week);
    Views::GuildSeasonWeekStartStateUiView& view = UiView();
    view.Crest().Setup(OwnCrest());
    view.SetUp(stateArgs.IsSeasonScreen,
        stateArgs.IsSeasonScreen ? texts.GetText(config.seasonStartLocalizationKey, week->WeekIndex->Season)
                                 : texts.GetText(config.weekStartLocalizationKey, number),
        texts.GetText(config.weekBegunLocalizationKey, number));

    BindCountdown(view.Countdown(), NewCloseCountdown());
    StopCountdown(view.Countdown()); // During the intro, the countdown shows its full length.
    Listen(view.OnIntroTimelineFinished,
        [this] { BindCountdown(UiView().Countdown(), NewCloseCountdown(), [this] { PresentGuildHubState(); }); });
    Listen(view.OnCloseButtonClicked(), [this] { PresentGuildHubState(); });
}

Logic::CountdownTimerModel GuildSeasonWeekStartStateController::NewCloseCountdown()
{
    return {.EndTime = DateTime::UtcNow() + TimeSpan::FromSeconds(UiView().TimeTillForceCloseScreen)};
}

State NewGuildRewardsState(Context& context, GuildRewardsStateArgs args)
{
    return std::make_shared<GuildRewardsStateController>(context, std::move(args));
}

State NewGuildSeasonWeekStartState(Context& context, GuildSeasonWeekStartStateArgs args)
{
    return std::make_shared<GuildSeasonWeekStartStateController>(context, args);
}

}
