#include "Tovrask.Bravadon.Controllers/Guilds/GuildHubStateController.h"

#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Leagues/UnlockablesUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float SeasonCheckSeconds = 1;
constexpr TimeSpan RefreshInterval = TimeSpan::FromHours(2);

// Afterwards, guilds stay unlocked even if the player no longer has enough prestige points.
void UnlockGuildsForGood(Context& context)
{
    Logic::PersistUnlockedState(
        *context.User.CurrentPlayer(), Need(context.Application.Catalogs.UnlockablesCatalog->guilds).id);
}

std::string GetRulesText(const std::string& key, const BackendConfigs::GuildsConfig& config)
{
    return Localizer::Instance().GetText(key, config.NumberOfGuildsGetWeeklyRewards, config.NumberOfGuildBattlesPerDay);
}

}

GuildHubStateController::GuildHubStateController(Controllers::Context& context, GuildHubStateArgs args)
    : GuildStateController(context, "GuildHubState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      Model(context.User, context.Application, Social())
{
    UnlockGuildsForGood(context); // The player keeps access to guilds, even after a loss of prestige points.
}

void GuildHubStateController::OnCreate()
{
    GuildStateController::OnCreate();
    ScheduleGuildAutoOpensWithSeasonEndCheck();
    StartWeekIfDue();
    Social().GuildsSeason.Refresh();

    socialEntryPointController.emplace(Context(), Machine(), UiView().SocialEntryPoint());
    guildInfoPanelController.emplace(Context(), UiView().GuildInfoPanel(), /*isEditModeEnabled=*/false);
    ListenToView();
    Listen(Social().ChatDataProvider.OnNewMessage, [this] { UpdateNotifications(); });
    Listen(Social().ChatDataProvider.OnMessagesHistoryUpdate, [this] { UpdateNotifications(); });
    Listen(Guilds().OnJoinRequestsChanged, [this] { UpdateNotifications(); });
    Every(SeasonCheckSeconds, [this] { Social().GuildsSeason.RefreshIfWeekIsOver(); });
    Context().MusicController.Play(StateConfig().loopMusic, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void GuildHubStateController::ListenToView()
{
    Views::GuildHubStateUiView& view = UiView();
    Listen(view.OnChatClicked(), [this] { PushState(NewGuildsChatState(Context(), {Id()})); });
    Listen(view.OnArenaClicked(), &GuildHubStateController::OnArenaClicked);
    Listen(view.OnGuildInfoClicked(), &GuildHubStateController::OnGuildLobbyClicked);
    Listen(view.OnSeasonLeaderboardClicked(), &GuildHubStateController::OnSeasonLeaderboardClicked);
    Listen(
        view.OnHallOfFameClicked(), [this] { PushState(NewHallOfFameState(Context(), Data::HallOfFameType::Guilds)); });
    Listen(view.OnTooltipClicked(),
        [this] {
            ShowDescription(
                UiView().TooltipTransform(), GetRulesText(StateConfig().tooltipLocalizationKey, *GuildsConfig()));
        });
}

void GuildHubStateController::OnBringToFront()
{
    GuildStateController::OnBringToFront();
    if (!Context().User.CurrentPlayer()->Social->Guilds->HasClickedGuildInfoOnHub)
        UiView().PlayGuildInfoWobbleTimeline();
    UpdateNotifications();
}

void GuildHubStateController::UpdateNotifications()
{
    UiView().SetGuildInfoNotification(Model.GuildLeaderHasPendingInvites());
    UiView().SetGuildChatNotification(Model.HasNewGuildChatMessages());
}

void GuildHubStateController::StartWeekIfDue()
{
    if (Social().GuildsSeason.ShouldStartWeekOrSeason())
        Social().GuildsSeason.StartWeekOrSeason();
}

void GuildHubStateController::OnArenaClicked()
{
    StartWeekIfDue(); // If the season was not known when this screen opened, the week starts now.
    if (Model.IsInGuildTournament())
        return Machine().PresentState(NewTournamentResumeState(Context()));
    if (Model.IsPlayerInTournament())
        return ShowDescription(UiView().FinishTournamentTooltipTransform(),
            Localizer::Instance().GetText(StateConfig().finishTournamentTooltipLocalizationKey),
            Views::TooltipArrowPosition::Bottom);

    const Logic::GuildsSeasonHandler& season = Social().GuildsSeason;
    // Without a running week, there is no reset time.
    const bool isWeekRunning = season.GetNextDailyTournamentsResetTime().has_value();
    if (!season.IsSeasonActive() || !isWeekRunning)
        return ShowTooltipWhenSeasonIsMissing();
    Machine().PresentState(NewGuildArenaHubState(Context(), {.PreviousStateId = Id()}));
}

void GuildHubStateController::OnSeasonLeaderboardClicked()
{
    StartWeekIfDue(); // If the season was not known when this screen opened, the week starts now.
    if (!Social().GuildsSeason.IsSeasonActive())
        return ShowTooltipWhenSeasonIsMissing();
    PushState(NewGuildSeasonLeaderboardsState(Context(), {.ShowTabsNavigationBar = true, .PreviousStateId = Id()}));
}

void GuildHubStateController::OnGuildLobbyClicked()
{
    Context().User.CurrentPlayer()->Social->Guilds->HasClickedGuildInfoOnHub = true;
    PushState(NewGuildLobbyState(Context()));
}

void GuildHubStateController::ShowTooltipWhenSeasonIsMissing()
{
    Social().GuildsSeason.Refresh(); // The season may have ended since the hub was opened, and its rewards may be due.
    const Ref<Data::GuildWeekInfoData> week = Social().GuildsSeason.GetCurrentWeekInfo();
    const std::optional<int> weeks = Social().GuildsSeason.GetNumberOfWeeksFromBackend();
    const bool hasMoreWeeks = week && week->WeekIndex && weeks && week->WeekIndex->Week + 1 < *weeks;
    ShowDescription(UiView().TooltipTransform(),
        Localizer::Instance().GetText(
            hasMoreWeeks ? StateConfig().noWeekLocalizationKey : StateConfig().noSeasonLocalizationKey));
}

NoGuildHubStateController::NoGuildHubStateController(Controllers::Context& context, GuildHubStateArgs args)
    : GuildStateController(context, "NoGuildHubState", ScreenType::Opaque), StateArgs(std::move(args)), model(Guilds())
{
    UnlockGuildsForGood(context); // The player keeps access to guilds, even after a loss of prestige points.
}

void NoGuildHubStateController::OnCreate()
{
    GuildStateController::OnCreate();
    ScheduleGuildAutoOpens();
    // This entry comes first, because a player with a guild must not stay on this screen.
    schedule.insert(schedule.begin(), NewGuildHubAutoOpen(Context(), Machine()));

    socialEntryPointController.emplace(Context(), Machine(), UiView().SocialEntryPoint());
    // This countdown refreshes the screen from time to time. If the player has asked to join a guild, UpdateUiView
    // replaces the countdown with the remaining time of that request.
    CountDownTo(DateTime::UtcNow() + RefreshInterval);
    UpdateUiView();
    Guilds().Refresh();
    ListenToView();
    Listen(Guilds().OnGuildInfoChanged,
        [this]
        {
            UpdateUiView();
            MarkInvitationsAsSeen();
        });
    Context().MusicController.Play(StateConfig().loopMusic, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
}

void NoGuildHubStateController::ListenToView()
{
    Views::NoGuildHubStateUiView& view = UiView();
    Listen(view.OnSearchClicked(), [this] { PushState(NewGuildsSearchState(Context())); });
    Listen(view.OnPendingInvitesClicked(), [this] { PushState(NewGuildsJoinInvitesState(Context())); });
    Listen(view.OnCancelRequestsClicked(), &NoGuildHubStateController::CancelRequest);
    Listen(view.OnGuildPanelClicked(), [this] { GuildRows(Context(), *this).Open(Need(requestedGuild).GuildId); });
    Listen(view.OnTooltipClicked(),
        [this] {
            ShowDescription(
                UiView().TooltipTransform(), GetRulesText(StateConfig().tooltipLocalizationKey, *GuildsConfig()));
        });
}

void NoGuildHubStateController::OnBringToFront()
{
    GuildStateController::OnBringToFront();
    MarkInvitationsAsSeen();
}

void NoGuildHubStateController::UpdateUiView()
{
    const Logic::GuildsHandler::Membership& membership = Guilds().GetCachedMembershipInfo();
    const auto request = membership ? membership->PendingJoinGuildRequest() : nullptr;
    if (request)
    {
        requestedGuild = request->Guild;
        UiView().UpdateGuildInfoPanel(GuildRows(Context(), *this).GetGuildCellViewData(*requestedGuild));
        CountDownTo(DateTime::FromUnixMilliseconds(request->ExpirationDateAsLong));
    }
    UiView().SetState(model.GetViewStateData());
    UiView().SetPendingInviteText(model.GetPendingInviteText(StateConfig()));
    UiView().SetBetaTextActive(GuildsConfig()->IsBeta);
}

// When the countdown ends, the screen is created again with new data. Behind another screen, the countdown pauses.
void NoGuildHubStateController::CountDownTo(DateTime end)
{
    BindCountdown(UiView().RequestExpirationCountdown(),
        {.EndTime = end, .LocalizationKey = StateConfig().requestExpirationLocalizationKey},
        [this] { Machine().PresentState(NewNoGuildHubState(Context(), {Id()})); });
}

void NoGuildHubStateController::CancelRequest()
{
    Ask(Guilds().CancelJoinRequest(), [this](const auto&) { OnRequestCancelButtonClicked.Raise(requestedGuild); });
}

LockedGuildStateController::LockedGuildStateController(Controllers::Context& context, GuildHubStateArgs args)
    : GuildStateController(context, "LockedGuildStateController", ScreenType::Opaque), StateArgs(std::move(args))
{
}

void LockedGuildStateController::OnCreate()
{
    GuildStateController::OnCreate();
    const auto& config = GetStateAsset<Config::LockedGuildStateConfig>();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    const Logic::UnlockablesUnlockModel unlocks(Context().User, catalogs, Context().Application.Configurations);
    const int points = unlocks.GetPointRequirementByUnlockableId(catalogs.UnlockablesCatalog->guilds->id);

    socialEntryPointController.emplace(Context(), Machine(), UiView().SocialEntryPoint());
    UiView().Init(
        Localizer::Instance().GetText(config.titleLocalizationKey, points, unlocks.GetPrestigePointsSpriteText()),
        !config.discordUrl.empty());
    Listen(UiView().OnDiscordButtonClicked(),
        [&config] { Host::Platform::Current().device->OpenLink(config.discordUrl); });
}

GuildUnlockPresentationStateController::GuildUnlockPresentationStateController(Controllers::Context& context)
    : GuildStateController(context, "GuildUnlockPresentationState", ScreenType::Opaque)
{
}

void GuildUnlockPresentationStateController::OnCreate()
{
    GuildStateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), [this] { PresentGuildHubState(); });
}

State NewGuildHubState(Context& context, GuildHubStateArgs args)
{
    return std::make_shared<GuildHubStateController>(context, std::move(args));
}

State NewNoGuildHubState(Context& context, GuildHubStateArgs args)
{
    return std::make_shared<NoGuildHubStateController>(context, std::move(args));
}

State NewLockedGuildState(Context& context, GuildHubStateArgs args)
{
    return std::make_shared<LockedGuildStateController>(context, std::move(args));
}

State NewGuildUnlockPresentationState(Context& context)
{
    return std::make_shared<GuildUnlockPresentationStateController>(context);
}

}
