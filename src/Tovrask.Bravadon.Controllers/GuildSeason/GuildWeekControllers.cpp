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

    GrantRewards();
    canPresentRewards = true;
    InitView();
    Listen(UiView().OnClaimButtonPressed(), &GuildRewardsStateController::PresentRewards);
    Listen(UiView().OnFinalStandingsButtonPressed(), &GuildRewardsStateController::PresentFinalStandings);
}

// If the game is closed before the player taps the claim button, this screen opens a second time. It then grants
// nothing.
void GuildRewardsStateController::GrantRewards()
{
    // Developers can open this screen before the week or season has ended. Then the rewards are always granted.
    const bool isTooEarly = !CanFinish();
    if (!isTooEarly && !Model.TryMarkAsGranted(*currentWeekInfo->WeekIndex, IsSeason()))
        return;

    Model.ClaimRewards(args.RewardConfigs, Context().Application.Banker);
    Context().Application.Banker.OnPresentsGranted.Raise(
        Model.GridRewards, {Source(), Data::GuildRewardAnalyticsCustomData{Guilds().GetGuild()->BaseInfo->GuildId}});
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
    GuildWeeklySplitStateArgs standings{
        .WeekInfo = currentWeekInfo,
        .GuildsLeaderboard = leaderboard,
        .UiViewState = GuildWeeklySplitUiViewState::Rewards,
        .ShowSeasonScore = IsSeason(),
        .PreviousStateId = Id(),
    };
    PushState(NewGuildWeeklySplitState(Context(), std::move(standings)));
}

void GuildRewardsStateController::PresentRewards()
{
    if (!std::exchange(canPresentRewards, false))
        return;

    OnRewardsClaimed.Raise();
    if (CanFinish()) // Developers can open this screen before the week or season has ended.
    {
        if (IsSeason())
            Season().FinishSeason();
        else
            Season().FinishWeek();
    }

    // This screen may be closed before the function runs, so `this` is not captured.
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

    InitView(*week);
    // During the intro, the countdown stands still and shows its full length.
    BindCountdown(UiView().Countdown(), NewCloseCountdown());
    StopCountdown(UiView().Countdown());
    Listen(UiView().OnIntroTimelineFinished,
        [this] { BindCountdown(UiView().Countdown(), NewCloseCountdown(), [this] { PresentGuildHubState(); }); });
    Listen(UiView().OnCloseButtonClicked(), [this] { PresentGuildHubState(); });
}

void GuildSeasonWeekStartStateController::InitView(const Data::GuildWeekInfoData& week)
{
    const auto& config = GetStateAsset<Config::GuildSeasonWeekStartStateConfig>();
    const Localizer& texts = Localizer::Instance();
    const int weekNumber = Logic::WeekNumber(week.WeekIndex->Week);
    const std::string title =
        stateArgs.IsSeasonScreen ? texts.GetText(config.seasonStartLocalizationKey, week.WeekIndex->Season)
                                 : texts.GetText(config.weekStartLocalizationKey, weekNumber);
    UiView().Crest().Setup(OwnCrest());
    UiView().SetUp(stateArgs.IsSeasonScreen, title, texts.GetText(config.weekBegunLocalizationKey, weekNumber));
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
