#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Home/HomeStateConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Album/AlbumScreens.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionFilterController.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassCatchUpControllers.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleViewCounts.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsEntryPoint.h"
#include "Tovrask.Bravadon.Controllers/GameModes/GameModeSelectionController.h"
#include "Tovrask.Bravadon.Controllers/HallOfFame/HallOfFameScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/ArenaController.h"
#include "Tovrask.Bravadon.Controllers/Home/HeroController.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Quality/QualitySettingsMonitor.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialEntryPointController.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopEntryPointController.h"
#include "Tovrask.Bravadon.Controllers/TokenShop/TokenShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassClaims.h"
#include "Tovrask.Bravadon.Logic/BattlePass/BattlePassRules.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionPanelModel.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Home/HomeStateModel.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/RankedMode/PlayerProfileRanksStateModel.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/TokenShop/TokenShopEntryPointUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

using AssetBundles::ViewTemplate;
using Data::NavigationButtonType;

namespace
{

constexpr float SeasonWatchSeconds = 1;
constexpr float BattleButtonHintDelaySeconds = 5;

// Returns the large views of the home screen. The screen creates them while it loads, so that the game does not freeze.
Host::SpareViews::Counts CountArenaAndHero(
    const Logic::HomeStateModel& model, const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assets)
{
    BattleViewCounts views{catalogs, assets};
    // BattleViewCounts::AddArena would also add the board of a battle, which the home screen does not show.
    if (const Config::ArenaCatalogEntry* arena = catalogs.ArenasCatalog->GetEntry(model.GetCurrentLeagueArenaId()))
        views.Add(assets.Load<Config::ArenaViewConfig>(arena->arenaViewConfig).arenaWorldViewPrefabRef);
    views.AddHero(*model.HubModel->PlayerArmyData);
    return views.counts;
}

}

HomeStateController::HomeStateController(Controllers::Context& context, HomeStateArgs args)
    : StateController(context, "HomeState", ScreenType::Opaque), args(args)
{
}

HomeStateController::~HomeStateController() = default;

std::optional<Data::NavigationalSettings> HomeStateController::NavigationalSettings()
{
    return Data::NavigationalSettings{
        .CustomNavigationActions = {{NavigationButtonType::Battle, [this] { StartTournament(); }}},
        .SelectedNavigation = NavigationButtonType::Battle,
    };
}

Task<> HomeStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    model = std::make_unique<Logic::HomeStateModel>(Context().User, Context().Application, StateConfig());
    // On later visits, StateController::LoadAsync has already created the views of the arena and the hero.
    const bool isFirstVisit = Host::SpareViews::Current().NeededFor(Id()).empty();
    if (isFirstVisit)
        co_await Host::SpareViews::Current().MakeAsync(
            CountArenaAndHero(*model, Context().Application.Catalogs, AssetFactory()));
}

void HomeStateController::OnCreate()
{
    StateController::OnCreate();
    // The tutorial ends on the home screen, or earlier, when the player unlocks the first league.
    Context().Application.OnboardingContext.Progress.FinishTutorial();
    tooltipCreator = std::make_unique<TooltipCreator>(Context(), Machine(), *this);
    CreateArena();
    CreateHub();
    CreateChampionPanel();
    CreateGameModeSelection();
    CreateEntryPoints();
    hasJustUnlockedGuilds = model->HandlePersistUnlockedStateForGuilds();

    if (args.SendUserState)
        Context().UserStateHandler.SendUserData();
    // A purchase can succeed after the player has left the shop.
    Listen(Context().InAppPurchaseHandlerFactory.OnBuySuccess, [this](const auto&) { ShowLatePurchase(); });
    // Crash reports contain this entry.
    Native::TraceMetadata::AddMetadata("IsHacker", model->IsHacker() ? "True" : "False");
    Need(Context().NewsBackgroundLoader).LoadNext(); // The schedule will show this page of news.
    schedule = CreateSchedule();
    WatchSeasons();
}

void HomeStateController::OnDestroy()
{
    StateController::OnDestroy();
    // These controllers need the views, which are deleted next.
    tokenShopEntry = nullptr;
    gameModeController = nullptr;
    championFilter = nullptr;
    championPanel = nullptr;
    heroController = nullptr;
    arenaController = nullptr;
}

void HomeStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    hubController->UpdateHeroInfo();
    ShowHero();
    ShowBattlePass();
    championPanel->Update(); // The player may have upgraded champions.
    championFilter->OnBringToFront();
    RefreshPlayerAvatar();
    ShowTokenShopEntry();
    UiView().EventsEntryPointUiView().SetEventsButtonActiveVisualState(model->IsEventsButtonInteractable());

    if (wasRankedIntroduced)
        gameModeController->TryPlayUnlockRankedAnimation();
    gameModeController->RefreshGameModePanel();
    if (args.PlayShineRankedGameModeButton)
        gameModeController->PlayShineTimeline(); // The player has tapped the button for ranked mode on the profile.
}

void HomeStateController::OnIdle()
{
    model->UpdateBattlePass(); // A new battle pass may have started.
    ShowBattlePass();
    // Once in each run of the game, the quality is chosen by the measured frame rate.
    Context().QualitySettingsMonitor.UpdateQualitySettings(*Context().User.CurrentPlayer()->Settings->Quality);

    Plinthor::UserSupportManager& support = Context().ManagerFactory.UserSupportManager;
    if (support.IsAvailable() && support.IsMessagePending())
        support.ShowPendingMessage();

    Context().NavigationController->TryShowTooltipNotifications();
    if (model->ShouldShowNavigationTutorial())
        Context().NavigationController->StartButtonClickHint(BattleButtonHintDelaySeconds);
    if (model->ShouldShowVaultCurrencyPanel()) // The notification about events follows this animation.
        Context().CurrencyStatusController->ShowVaultProgressUpdatedAnimation();
    else
        NotifyAboutEvents();
}

void HomeStateController::NotifyAboutEvents()
{
    ShowEventsNotification(
        Context(), *model, StateConfig().endsInEventLocalizationKey, UiView().EventsEntryPointUiView());
}

// Shows purchased goods that no other screen is waiting for. If this screen is not idle yet, its schedule shows them
// later.
void HomeStateController::ShowLatePurchase()
{
    if (IsInFront() && IsIdle)
        Context().AutoOpenSolver->Solve(*this);
}

void HomeStateController::OnBackButtonPressed()
{
    if (championFilter->AreFiltersOpen())
        return championFilter->SetFiltersOpen(false);
    PushState(MessageBoxFactory::CreateExitGameMessage(Context()));
}

const Config::HomeStateConfig& HomeStateController::StateConfig() const
{
    return GetStateAsset<Config::HomeStateConfig>();
}

void HomeStateController::CreateArena()
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    arenaController = std::make_unique<ArenaController>(
        AssetFactory(), catalogs, Need(Context().Screen.WorldCamera), Context().HomeInstanceProvider);
    arenaController->LoadArena(model->GetCurrentLeagueArenaId());
    UiView().SetLeague(Localizer::Instance().GetText(model->CurrentLeague().nameKey));
    heroController = std::make_unique<HeroController>(AssetFactory(), catalogs, Context().HomeInstanceProvider);
}

void HomeStateController::CreateHub()
{
    Views::HubUiView& hub = UiView().HubUiView();
    hubController =
        std::make_unique<HubController>(hub, *model->HubModel, Context().Application.Catalogs, AssetFactory());
    hubController->UpdateHeroInfoWithHealthRatio(1); // The hero may have lost health in a tournament.
    Listen(UiView().OnHeroButtonClicked(), &HomeStateController::PresentHeroDetailsState);
    Listen(hub.OnHeroDetailsButtonClicked(), &HomeStateController::PresentHeroDetailsState);
}

void HomeStateController::CreateChampionPanel()
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    Views::ChampionPanelUiView& panel = UiView().HubUiView().ChampionPanelUiView();
    const auto prices = Logic::CharacterUpgradePriceList::OfChampions(Context().Application.Configurations);
    championPanel = std::make_unique<ChampionPanelController>(
        std::make_unique<Logic::ChampionPanelModel>(Context().User, catalogs, prices, /*hideUpgradable=*/false), panel);
    championPanel->OnChampionSingleClicked.Add(
        [this](const std::string& championId, std::optional<int> level, bool /*isEnemy*/)
        { PresentChampionDetailsState(championId, *level); }); // Cards always have a level.
    championFilter = std::make_unique<Controllers::ChampionFilterController>(panel.Filter(), *championPanel, catalogs);
}

void HomeStateController::CreateGameModeSelection()
{
    gameModeController = std::make_unique<GameModeSelectionController>(UiView().GameModeSelectionUiView(),
        model->GameModeSelectionModel, StateConfig(), *tooltipCreator, AssetFactory());
    Listen(gameModeController->OnGameModeChanged, &HomeStateController::OnGameModeChanged);
    ShowGameModeFlavour(/*isScreenOpening=*/true);
    arenaController->UpdateArenaMood(model->GetCurrentTournamentEntry(), /*instant=*/true);
}

void HomeStateController::CreateEntryPoints()
{
    Listen(UiView().OnClickHallOfFame(),
        [this] { PushState(NewHallOfFameState(Context(), Data::HallOfFameType::Ranked)); });
    Listen(UiView().OnClickAlbumCollection(), [this] { PushState(NewAlbumState(Context())); });
    socialEntryPoint = std::make_unique<SocialEntryPointController>(Context(), Machine(), UiView().SocialEntryPoint());
    Listen(UiView().PlayerProfileEntryPoint().AvatarClickableUiView().OnAvatarClicked(),
        [this] { PushState(NewOwnProfileState(Context(), Id())); });
    CreateEventsEntryPoint();
    Listen(UiView().BattlePassButton().OnClicked(),
        [this] { Machine().PresentState(NewBattlePassState(Context(), Data::BattlePassEnterState::Hub)); });
    catchUpBanner = std::make_unique<BattlePassCatchUpBannerController>(UiView().CatchUpBanner(), *this, Context(),
        StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause));
    Listen(UiView().TokenShopEntryPoint().OnRedirectClicked(),
        [this] { Machine().PresentState(NewTokenShopState(Context())); });
}

void HomeStateController::CreateEventsEntryPoint()
{
    Listen(UiView().EventsEntryPointUiView().OnEntryButtonClicked(),
        [this] { OpenEventsFromHome(Context(), Machine(), *model, UiView().EventsEntryPointUiView()); });
    // The vault's rewards would cover the notification about events, so the notification waits until the rewards have
    // been shown.
    Listen(Context().CurrencyStatusController->UiView().VaultPanel().OnShowRewardsEnded,
        [this]
        {
            if (IsIdle) // Otherwise, OnIdle shows the notification later.
                NotifyAboutEvents();
        });
    Listen(model->EventsUnlockModel.OnUnlock,
        [this](const Config::UnlockableCatalogEntry* event) { OnEventUnlock.Raise(event); });
}

// Called each time the screen comes to the front, because the token shop's next cycle often becomes known only while
// the home screen is open.
void HomeStateController::ShowTokenShopEntry()
{
    if (!model->IsTokenShopAvailable() || !model->IsEventsButtonInteractable())
        return;

    const std::string currentCycleId = Logic::GetTokenCycle(Context().Application)->Id;
    if (!tokenShopEntry || tokenCycleId != currentCycleId)
    {
        // The controller's countdown belongs to the cycle in which the controller was created.
        tokenShopEntry = std::make_unique<TokenShopEntryPointController>(Context(), UiView().TokenShopEntryPoint(),
            StateTimerFactory().GetTimerFactory(TimerBehaviourOnBackground::Pause));
        tokenCycleId = currentCycleId;
    }
    tokenShopEntry->Update();
}

// After an error, the game returns to the home screen. So this screen must open even without the hero's figure.
void HomeStateController::ShowHero()
{
    const Logic::HubModel& hub = *model->HubModel;
    Guard(
        [&] {
            heroController->LoadHero(
                hub.PlayerArmyData->Hero->Id, arenaController->ArenaWorldView()->PlayerHeroTransform());
        });
    if (Views::HeroWorldView* hero = heroController->HeroWorldView())
    {
        UiView().BindHeroButtonFeedback(hero->RigTransform());
        hero->SetGlowEnabled(hub.DisplayUpgradableHeroGlow(), hub.DisplaySelectedUpgradableHeroParticles());
    }
}

void HomeStateController::RefreshPlayerAvatar()
{
    const Logic::AvatarViewDataLoader avatars(Context().Application.Catalogs, AssetFactory());
    auto avatar = avatars.GetCurrentPlayerViewData(
        *Context().User.CurrentPlayer(), /*hideRankedBadge=*/!model->IsPlayingRankedMode());
    avatar.ShowNotificationBadge = model->ShouldShowNotificationBadge();
    UiView().PlayerProfileEntryPoint().AvatarClickableUiView().RefreshAvatar(avatar);
}

void HomeStateController::ShowBattlePass()
{
    if (!model->IsBattlePassVisible())
        return;

    UiView().BattlePassButton().Show(
        Logic::GetBattlePassProgress(*Context().User.CurrentPlayer(), Context().Application));
    catchUpBanner->ShowWhileActive(
        StateConfig().catchUpBannerLocalizationKey, StateConfig().catchUpBannerLocalizationKeyBpActive);
}

void HomeStateController::PresentHeroDetailsState()
{
    PushState(NewHeroDetailsState(Context(), {.HeroId = model->HubModel->PlayerArmyData->Hero->Id}));
}

void HomeStateController::PresentChampionDetailsState(const std::string& championId, int championLevel)
{
    ChampionDetailsStateArgs details{
        .ChampionId = championId,
        .ChampionLevel = championLevel,
        .Champions = championPanel->Champions(),
        .CanUpgradeChampion = true,
        .IsUpgradeButtonEnabled = true,
        .RetainCurrencyBarStatus = true,
        .PreviousStateId = Id(),
    };
    PushState(NewChampionDetailsState(Context(), std::move(details)));
}

void HomeStateController::OnGameModeChanged(
    const Config::TournamentCatalogEntry* mode, const Config::TournamentCatalogEntry* previous)
{
    if (mode->IsRanked())
    {
        heroController->ForceHeroSpecialIdleAnimation();
        if (model->CanPushSeasonStartState())
            seasonStart->Show();
        else
            ShowRankedNotification();
        gameModeController->RefreshGameModePanel();
    }
    else if (!model->IsSeasonActive())
    {
        ShowRankedNotification();
    }

    RefreshPlayerAvatar();
    UiView().HideRankedFlags();
    ShowGameModeFlavour(/*isScreenOpening=*/false);
    arenaController->UpdateArenaMood(model->GetCurrentTournamentEntry(), /*instant=*/!previous->IsRanked());
    OnModeSelected.Raise(previous->id, model->GetCurrentModeId());
    model->ResetGamesPlayedInMode();
}

// Plays the music of the selected game mode and shows the mode's decorations. While the screen opens, the decorations
// appear without an animation.
void HomeStateController::ShowGameModeFlavour(bool isScreenOpening)
{
    const Config::GameModeViewConfig& look = Need(model->GetCurrentTournamentEntry().tournamentViewConfig);
    Context().MusicController.Play(look.hubMusicEventData, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
    if (look.homeDecorationsPrefab.RuntimeKeyIsValid())
        UiView().InstantiateGameModeFlavour(
            AssetFactory().Load<ViewTemplate>(look.homeDecorationsPrefab), /*onStart=*/isScreenOpening);

    Views::TournamentEntryDecorationView* const decoration = UiView().TournamentEntryDecorationView();
    const AssetReference& particles = arenaController->ViewConfig().arenaRankedParticles;
    if (decoration && particles.RuntimeKeyIsValid())
        decoration->SetFlavourParticles(AssetFactory().Load<ViewTemplate>(particles));
}

void HomeStateController::ShowRankedNotification()
{
    Views::RankedNotificationUiView& notification = UiView().RankedNotification();
    if (!model->IsSeasonActive())
        return notification.SetRankedInPreseasonConfiguration();

    const Logic::PlayerProfileRanksStateModel ranks(
        Context().Application, Context().User, Need(StateConfig().rankedUnlockableEntry));
    notification.SetRankedActiveSeasonConfiguration(ranks.GetLocalizedSeasonText());
    BindCountdown(notification.SeasonTimeCountdown(), ranks.GetSeasonCountdown());
}

// The home screen may stay open for weeks, so a season or cycle can end while the player is here.
void HomeStateController::WatchSeasons()
{
    wasSeasonActive = model->IsSeasonActive();
    Timers::Timer& timer = Every(
        SeasonWatchSeconds, [this] { CheckSeasons(); }, TimerBehaviourOnBackground::Tick);
    // The message that asks whether to quit stops the game's time. This timer must continue.
    timer.UnscaledDeltaTime = true;
}

void HomeStateController::CheckSeasons()
{
    const bool isSeasonActive = model->IsSeasonActive();
    if (isSeasonActive != wasSeasonActive)
    {
        wasSeasonActive = isSeasonActive;
        gameModeController->RefreshGameModePanel(); // Between seasons, ranked mode is locked.
    }

    const bool shouldAskBackend = HasSeasonChanged() || Context().BackendConfigurationsProvider.ShouldAskForNews();
    if (shouldAskBackend && IsInFront() && IsIdle && Nimbrel::AppPlugin::IsNetworkAvailable())
        nextSeasonCall.Request(); // calls TryOpenNextSeason, but at most once a minute
}

// Returns true if a season, a cycle or the player's battle pass has ended, or if the backend has sent new
// configurations.
bool HomeStateController::HasSeasonChanged() const
{
    const Data::BattlePassData* pass = Context().User.CurrentPlayer()->BattlePass.Get();
    return Context().BackendConfigurationsProvider.ReloadConfigurationsRequired() || (pass && Logic::HasExpired(pass));
}

// Opens the screens that a new visit would open, such as the screen at the end of a season. The schedule first loads
// the new configurations. Without an answer of the backend, the schedule would show "No connection", although the
// player has done nothing. So this function first checks whether the backend answers.
Task<> HomeStateController::TryOpenNextSeason()
{
    const bool hasAnswered = co_await Context().BackendConfigurationsProvider.AskForNewsAsync();
    if (hasAnswered && HasSeasonChanged() && IsInFront() && IsIdle)
        Context().AutoOpenSolver->Solve(*this);
}

void HomeStateController::StartTournament()
{
    if (model->IsPlayingRankedMode() && model->CanPushSeasonStartState())
        // The player joins the season on its start screen. Without that, the tournament may not count.
        return seasonStart->Show();

    model->TrySetModeAsPlayed();
    model->IncreaseGamesModeCounter(); // Analytics reports this number at the next change of the mode.
    if (model->CanStartSelectedMode())
        return Machine().PresentState(NewMatchmakingState(Context(), model->GetCurrentTournamentParameters()));

    // Ranked mode cannot start after the end of its season. The player sees that casual mode is selected now, and can
    // start it with another tap. Selecting a mode also resets the counter.
    gameModeController->SelectTournamentType(Need(StateConfig().casualGameModeCatalogEntry));
    gameModeController->RefreshGameModePanel();
}

State NewHomeState(Context& context) { return NewHomeState(context, {}); }

State NewHomeState(Context& context, HomeStateArgs args)
{
    return std::make_shared<HomeStateController>(context, args);
}

State NewHomeOrTournamentState(Context& context, HomeStateArgs homeArgs)
{
    EndFinishedTournaments(context);
    return context.User.CurrentPlayer()->IsInTournament()
               ? NewTournamentResumeState(context)
               : NewHomeState(context, homeArgs);
}

}
