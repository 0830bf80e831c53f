#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildLeaderboardControllers.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildStateConfigs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Events/PopupModifiers.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildRows.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RewardsTooltipRows.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildWeeklySplitStateModel.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardsTooltipUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

GuildWeeklySplitStateController::GuildWeeklySplitStateController(
    Controllers::Context& context, GuildWeeklySplitStateArgs args)
    : GuildLeaderboardStateController(context, "GuildWeeklySplitStateController", ScreenType::Opaque),
      Args(std::move(args))
{
}

const Config::GuildWeeklySplitStateConfig& GuildWeeklySplitStateController::StateConfig() const
{
    return GetStateAsset<Config::GuildWeeklySplitStateConfig>();
}

void GuildWeeklySplitStateController::OnCreate()
{
    GuildLeaderboardStateController::OnCreate();
    if (!Args.WeekInfo)
        return OpenGuildTabInstead();

    const Logic::GuildWeeklySplitStateModel model(StateConfig());
    const Data::GuildWeekInfoData& week = *Args.WeekInfo;
    const bool isOver = Args.UiViewState == GuildWeeklySplitUiViewState::Rewards;
    const auto modifiers = model.GetBattleModifiers(Season(), Catalogs());
    const bool hasModifiers = !modifiers.empty();
    UiView().Init(model.GetUiViewData(ShouldShowTabsNavigationBar(), week.WeekIndex->Week, week.WeeksInSeason), isOver,
        hasModifiers);
    if (Args.ShowSeasonScore)
        UiView().SetTitle(Localizer::Instance().GetText("guild_arena.final_standings"));
    UiView().SetBetaTextActive(GuildsConfig()->IsBeta);
    if (Args.ShowQualificationWeekInfo)
        UiView().ShowQualificationWeekInfoPanel();
    ReloadGuildEntries(Args.GuildsLeaderboard.Get());
    if (isOver) // The player comes from the rewards screen, so the schedule must not open that screen again.
        ScheduleGuildAutoOpens();
    else
        SetUpRunningWeek(modifiers);
}

void GuildWeeklySplitStateController::SetUpRunningWeek(const List<Ref<Data::TournamentModifierData>>& modifiers)
{
    ScheduleGuildAutoOpensWithSeasonEndCheck();
    // From time to time, the tooltip with the week's rewards opens by itself.
    schedule.push_back(std::make_shared<AutoOpen>(
        "TooltipState", [this] { return Season().ShouldShowWeekRewardsTooltip(); },
        [this]
        {
            Season().MarkWeekRewardsTooltipAsShown();
            OpenRewardsTooltip();
        }));

    Views::GuildWeeklySplitStateUiView& view = UiView();
    const DateTime end = Args.WeekInfo->WeekEndDate.value_or(DateTime()); // Without an end date, the week is over.
    LeaveAtEnd(view.CountdownTimer(), end, StateConfig().endsInLocalizationKey);
    ShowPopupModifiers(Context(), Machine(), *this, AssetFactory(), view.Modifiers(), modifiers);
    Listen(view.RewardsButton().OnClicked, &GuildWeeklySplitStateController::OpenRewardsTooltip);
    ShowTextOnClick(view.TooltipButton(), StateConfig().tooltipLocalizationKey);
    Listen(Season().OnWeeklySplitLeaderboardUpdated,
        [this](const auto& leaderboard) { ReloadGuildEntries(leaderboard.Get()); });
    Season().UpdateWeeklySplitLeaderboard();
}

void GuildWeeklySplitStateController::ReloadGuildEntries(const Networking::GuildsLeaderboard* leaderboard)
{
    const GuildRows guilds(Context(), *this);
    const std::string scoreTitle = Localizer::Instance().GetText(StateConfig().weeklyStandingsTitleLocalizationKey);
    const int count = leaderboard ? leaderboard->LeaderboardSize() : 0;
    Views::RowList::Rows rows;
    for (int index = 0; index < count; ++index)
    {
        const Networking::GuildInfoBase& guild = *At(leaderboard->TopGuilds, index);
        Data::GuildCellViewData cell = guilds.GetGuildCellViewData(guild, index, scoreTitle, Args.ShowSeasonScore);
        cell.IsBotGuild = guild.IsBotGuild; // A tap on the row of a bot's guild does nothing.
        rows.push_back(guilds.MakeRow(UiView().GuildCellPrefab(), std::move(cell)));
    }
    UiView().RecyclingScroller().SetRows(std::move(rows));
    UiView().SetLoading(!leaderboard);
}

void GuildWeeklySplitStateController::OpenRewardsTooltip()
{
    const auto& week = Logic::GetRewardsForSeasonWeekIndex(
        Season().RewardsConfig().WeeklyPositionRewards, Args.WeekInfo->WeekIndex->Week);
    const auto data = TooltipCreator::NewData<Views::RewardsTooltipViewData>({&UiView().RewardsButton(),
        {.ArrowPosition = Views::TooltipArrowPosition::Top}, StateConfig().guildRewardsTooltipAssetReference});
    data->RankRewards = GetStandingRows({Catalogs(), AssetFactory()}, week.PositionRewards);
    constexpr size_t RowsThatFit = 10;
    data->RankRewards.resize(std::min(data->RankRewards.size(), RowsThatFit));
    Tooltip().PresentTooltip({data});
}

GuildSeasonLeaderboardsStateController::GuildSeasonLeaderboardsStateController(
    Controllers::Context& context, GuildSeasonLeaderboardsStateArgs args)
    : GuildLeaderboardStateController(context, "GuildSeasonLeaderboardsState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      model(Guilds(), Season(),
          StateArgs.ShowSeasonEndAfterFinish ? 0 : StateConfig().guildsRequiredOnSeasonLeaderboardsToShow)
{
}

const Config::GuildSeasonLeaderboardsStateConfig& GuildSeasonLeaderboardsStateController::StateConfig() const
{
    return GetStateAsset<Config::GuildSeasonLeaderboardsStateConfig>();
}

void GuildSeasonLeaderboardsStateController::OnCreate()
{
    GuildLeaderboardStateController::OnCreate();
    schedule = {NewPlayerHasBeenKickedFromGuildAutoOpen(Context(), Machine())};
    const Ref<Data::GuildWeekInfoData> week = Season().GetCurrentWeekInfo();
    if (!week || !model.UserGuildInfo())
        return OpenGuildTabInstead();

    Views::GuildSeasonLeaderboardsStateUiView& view = UiView();
    view.SetupNavigation(StateArgs.ShowTabsNavigationBar);
    view.SetTitle(Localizer::Instance().GetText(StateConfig().seasonNumberLocalizationKey, week->WeekIndex->Season));
    view.SetBetaTextActive(GuildsConfig()->IsBeta);
    // After the end of the season, there is no countdown.
    LeaveAtEnd(view.CountdownTimer(), StateArgs.ShowSeasonEndAfterFinish ? std::nullopt : week->SeasonEndDate,
        StateConfig().endsInLocalizationKey);
    Listen(view.OnGuildCellClicked(), &GuildSeasonLeaderboardsStateController::JumpToCellIfNeeded);
    Listen(Season().OnSeasonLeaderboardUpdated, [this](const auto&) { ReloadGuildEntries(); });
    Season().UpdateSeasonsLeaderboard();
}

void GuildSeasonLeaderboardsStateController::OnBringToFront()
{
    GuildLeaderboardStateController::OnBringToFront();
    ReloadGuildEntries();
}

void GuildSeasonLeaderboardsStateController::OnBackButtonPressed()
{
    const auto leaderboard = Season().GetGuildsLeaderboard(/*isSeason=*/true);
    // The backend may have corrected the end of the season while this screen was open. The season then continues.
    if (!StateArgs.ShowSeasonEndAfterFinish || !leaderboard || !Season().CanFinishSeason())
        return PresentGuildHubState();

    // The player has seen the final standings. The rewards for the guild's place follow.
    const int place = leaderboard->ComputePlace(model.UserGuildInfo());
    const auto& tier = Logic::GetRewardTierForPlace(model.GetRewardTiers(), place);
    const GuildRewardsStateArgs rewards{
        .RewardConfigs = tier.Rewards,
        .ScreenType = GuildRewardsScreenType::Season,
        .RewardTierGroupId = tier.RewardTierGroupId,
    };
    Machine().PresentState(NewGuildRewardsState(Context(), rewards));
}

void GuildSeasonLeaderboardsStateController::ReloadGuildEntries()
{
    Views::GuildSeasonLeaderboardsStateUiView& view = UiView();
    const auto leaderboard = Season().GetGuildsLeaderboard(/*isSeason=*/true);
    const bool hasTooFewGuilds = leaderboard && !model.HasEnoughGuilds();
    view.SetLoading(!leaderboard);
    view.SetEmptyLeaderboardsMode(hasTooFewGuilds);
    ownRow.reset();
    if (leaderboard && !hasTooFewGuilds)
        return ShowGuilds(*leaderboard);

    view.RecyclingScroller().SetRows({});
    view.SetUpFooterCell(std::nullopt);
}

// If the player's guild is not among the listed guilds, only a minimum is shown as its place, for example "100+".
Data::GuildCellViewData GuildSeasonLeaderboardsStateController::DescribeOwnGuild(
    const Networking::GuildsLeaderboard& leaderboard)
{
    const int index = model.GetUserGuildLeaderboardIndex();
    if (ownRow)
        return GetGuildCellViewData(*At(leaderboard.TopGuilds, index), index);

    Data::GuildCellViewData guild = GetGuildCellViewData(*model.UserGuildInfo(), index);
    guild.IndexTextToShow = std::to_string(leaderboard.LeaderboardSize()) + "+";
    return guild;
}

void GuildSeasonLeaderboardsStateController::ShowGuilds(const Networking::GuildsLeaderboard& leaderboard)
{
    const GuildRows guilds(Context(), *this);
    const int ownIndex = model.GetUserGuildLeaderboardIndex();
    Views::RowList::Rows rows;
    for (const Logic::GuildRewardBand& band :
        Logic::GetRewardBands(model.GetRewardTiers(), leaderboard.LeaderboardSize()))
    {
        rows.push_back(MakeDivider(band));
        for (int index = band.FirstIndex; index < band.EndIndex; ++index)
        {
            if (index == ownIndex)
                ownRow = static_cast<int>(rows.size());
            const Networking::GuildInfoBase& guild = *At(leaderboard.TopGuilds, index);
            rows.push_back(guilds.MakeRow(UiView().GuildCellPrefab(), GetGuildCellViewData(guild, index)));
        }
    }
    UiView().RecyclingScroller().SetRows(std::move(rows));
    // While the row of the player's guild is not visible, the footer shows that guild.
    UiView().SetUpFooterCell(
        model.IsUserGuildOnLeaderboard() ? std::optional(DescribeOwnGuild(leaderboard)) : std::nullopt);
}

Data::GuildCellViewData GuildSeasonLeaderboardsStateController::GetGuildCellViewData(
    const Networking::GuildInfoBase& guild, int index)
{
    return GuildRows(Context(), *this)
        .GetGuildCellViewData(
            guild, index, Localizer::Instance().GetText(StateConfig().guildCellSeasonTitleLocalizationKey));
}

Views::RowList::Row GuildSeasonLeaderboardsStateController::MakeDivider(const Logic::GuildRewardBand& band)
{
    const RankedViewDataLoader looks{Catalogs(), AssetFactory()};
    const Config::RankViewConfig* rank = looks.TryLoadRankGroup(band.Tier->RewardTierGroupId);
    const AssetReference image = rank ? rank->IconBorderTopMiddle() : AssetReference();
    const auto rewards = LoadGuaranteedRewards(looks, band.Tier->Rewards);
    return Views::RowList::MakeRow<Views::GuildRewardTierCellUiView>(UiView().RewardCellPrefab(),
        [image, places = GetPlacesText(band), rewards](auto& cell, auto&) { cell.Setup(image, places, rewards); });
}

std::string GuildSeasonLeaderboardsStateController::GetPlacesText(const Logic::GuildRewardBand& band) const
{
    const int lastPlace = band.Tier->LastEligiblePosition;
    if (lastPlace == 1)
        return Logic::GetTopPlayersText(lastPlace);
    if (band.FirstIndex == 0)
        return Localizer::Instance().GetText(StateConfig().topPositionRewardKey, lastPlace);

    const int firstPlace = band.FirstIndex + 1;
    return Localizer::Instance().GetText(StateConfig().otherPositionsRewardKey, firstPlace, lastPlace);
}

// Called when the player taps the footer, which shows the player's guild. Scrolls to the guild's row if there is one.
void GuildSeasonLeaderboardsStateController::JumpToCellIfNeeded()
{
    constexpr double RowsAbove = 2;
    constexpr double Seconds = 0.4;
    if (ownRow)
        UiView().RecyclingScroller().JumpToDataIndex(*ownRow, /*pointOfWindow=*/0, -RowsAbove, Seconds);
}

State NewGuildWeeklySplitState(Context& context, GuildWeeklySplitStateArgs args)
{
    return std::make_shared<GuildWeeklySplitStateController>(context, std::move(args));
}

State NewGuildSeasonLeaderboardsState(Context& context, GuildSeasonLeaderboardsStateArgs args)
{
    return std::make_shared<GuildSeasonLeaderboardsStateController>(context, std::move(args));
}

}
