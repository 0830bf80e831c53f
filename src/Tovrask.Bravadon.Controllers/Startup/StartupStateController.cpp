#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"

#include "Host/Platform.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/Navigation/MessageBoxContentCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/TutorialConfig.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuFactory.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsAutoOpens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxAutoOpens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/TroubleMessenger.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/TabNavigationController.h"
#include "Tovrask.Bravadon.Controllers/News/NewsBackgroundLoader.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialOverlayController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialSpotlightController.h"
#include "Tovrask.Bravadon.Controllers/Permissions/PermissionScreens.h"
#include "Tovrask.Bravadon.Controllers/Quality/QualitySettingsMonitor.h"
#include "Tovrask.Bravadon.Controllers/RankedMode/RankedScreens.h"
#include "Tovrask.Bravadon.Controllers/Restore/RestoreScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Controllers/Social/DeepLinkHandler.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ReplayPlayer.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/PvpUnlockedPopupModel.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupStateModel.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float ShowConnectToServerTextProgressThreshold = 0.7f;
const Logic::ShaderWarmingMetricsData NothingWarmed;

template<class T>
T* LoadOverlay(AssetBundles::IAssetLoaderFactory& loader, const AssetReference& view)
{
    return As<T>(&loader.Load<AssetBundles::ViewTemplate>(view).Create(nullptr));
}

bool HasHero(const Data::PlayerUserData& player)
{
    return player.Army && player.Army->Hero && player.Army->Hero->Level > 0;
}

bool IsUpdateRequired(const Logic::BackendConfigurationsProvider& provider)
{
    return provider.InitializationConfig()->ServerStatus->RequiresUpdate;
}

// Opens the map if the game was closed while the rewards of the prologue were shown.
std::shared_ptr<AutoOpen> NewLeaguesMapAutoOpen(Context& context, ScreenStack::ScreenMachine& machine)
{
    const auto isWanted = [&context]
    {
        return Logic::PvpUnlockedPopupModel::IsDue(context.User, context.Application) &&
               !context.Application.OnboardingContext.WasLeaguesMapIntroduced();
    };
    const auto show = [&context, &machine]
    {
        const int points = Logic::GetPrestigePoints(*context.User.CurrentPlayer(), context.Application.Catalogs);
        machine.PresentState(NewLeaguesMapState(context, {.ProgressionAmountObtained = points, .SendUserState = true}));
    };
    return std::make_shared<AutoOpen>("LeaguesMapState", isWanted, show);
}

}

StartupStateController::StartupStateController(StartupStateArgs startupArgs)
    : StateController(startupArgs.StartupState), args(std::move(startupArgs))
{
}

// Creates the screen for a game that is already running. Nothing is loaded again.
StartupStateController::StartupStateController(Controllers::Context& context)
    : StateController(Need(context.Application.Catalogs.ScreenStatesCatalog->startupState)),
      args{
          .StartupState = *context.Application.Catalogs.ScreenStatesCatalog->startupState,
          .MainLoaderFactory = AssetFactory(),
          .ApplicationEventsDispatcher = context.Application.EventsDispatcher,
          .WorldCamera = *context.Screen.WorldCamera,
          .ShaderWarmupMetrics = NothingWarmed,
          .Context = &context,
      }
{
}

Task<> StartupStateController::LoadAsync() // Loads at once, so that players do not see an empty window first.
{
    Load();
    co_return;
}

void StartupStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnRetryButtonClicked(), [this] { Spawn(StartGame()); });
    Machine().TransitionDelegates.Add(this); // OnTransitionCanceled shows an error if the next screen cannot open.
    if (IsFirstStartup())
        return Spawn(StartGame());

    // The game is already running, so nothing is loaded again. The schedule opens the next screen.
    SetContext(*args.Context);
    Need(Context().Resetter).ResetOnStartup();
    CreateSchedule();
}

void StartupStateController::OnDestroy()
{
    Machine().TransitionDelegates.Remove(this);
    StateController::OnDestroy();
}

// If another screen covers this one after the game has loaded, the progress bar is hidden. Otherwise, the game would
// still seem to be loading.
void StartupStateController::OnSendToBack()
{
    earlierLoadingTime = LoadingTime(); // The time behind another screen does not count.
    if (HasLoaded())
        UiView().HideProgress();
}

Task<> StartupStateController::StartGame()
{
    try
    {
        if (HasLoaded()) // The next screen could not be opened, and the player has tapped the retry button.
            co_await ShowProgressAndWait(1);
        else
            co_await LoadAllAssets();
        Context().AutoOpenSolver->Solve(*this);
    }
    catch (...)
    {
        ShowError();
        throw; // writes the error to the log
    }
}

void StartupStateController::OnTransitionCanceled(const ScreenStack::ScreenMachineTransition& transition)
{
    if (transition.Error())
        ShowError();
}

// Without this message, the player would wait forever.
void StartupStateController::ShowError()
{
    const bool needsUpdate = save == Logic::SaveState::OfNewerVersion;
    UiView().ShowError(Localizer::Instance().GetText(needsUpdate ? "trouble.newer_save" : "startup.failed"));
}

Task<> StartupStateController::LoadAllAssets()
{
    co_await ShowProgressAndWait(0.1f);
    const DateTime start = DateTime::UtcNow();
    const auto& config = args.MainLoaderFactory.Load<Config::StartupStateConfig>(AssetReference("startup"));
    ApplicationContextLoadTime = DateTime::UtcNow() - start;
    ShowProgress(0.2f);

    // The texts are also a part of the progress. They are already loaded, because this screen needs them, too.
    co_await ShowProgressAndWait(0.4f);
    save = Logic::RecoverSavedPlayer(Nimbrel::AppPlugin::AppVersion(), Need(config.catalogIndex));
    const auto context = std::make_shared<Controllers::Context>(config, args.ApplicationEventsDispatcher);
    context->Screen.WorldCamera = &args.WorldCamera;
    SetContext(*context);

    co_await ShowProgressAndWait(0.5f);
    LoadPlayer(config);
    context->WatchConfigurations(config);

    co_await ShowProgressAndWait(0.6f);
    context->NativeFactory.Application.AfterEngineLoad();
    context->StartupStateModel.StartGameCenterAutomaticSignIn();

    co_await ShowProgressAndWait(0.7f);
    co_await LoadBackendConfigurations();
    // This call needs the date of the server. The device's date may be wrong.
    Logic::UpdateActiveDay(*context->User.CurrentPlayer()->AppUsage);

    co_await ShowProgressAndWait(0.8f);
    co_await RunRequestsAndCreateOverlays(&config);
    StartServices();
    InitializeDeveloperTools();
    ShowProgress(0.9f);

    co_await ShowProgressAndWait(1);
    FinishLoading(context);
    co_await Native::NativeApplication::SynchronizePostLoading(); // waits if the device shows a dialog
}

void StartupStateController::LoadPlayer(const Config::StartupStateConfig& config)
{
    Controllers::Context& context = Context();
    const auto player = Logic::LoadCurrentPlayer(context.Application, context.ManagerFactory, context.NativeFactory);
    Logic::FilterPlayerName(*player, args.MainLoaderFactory.Load<ShitList::ShitListExplorer>(config.shitListExplorer));
    context.User.SetCurrentPlayer(player);
    OnPlayerLoaded.Raise(context);
    Logic::SetSavedAudioLevels(Host::Platform::Current().audio, *player);
    Logic::SetSavedQuality(*player);
}

Task<> StartupStateController::RunRequestsAndCreateOverlays(const Config::StartupStateConfig* config)
{
    Controllers::Context& context = Context();
    context.StartupStateModel.InitializeBackendRequests(context.Application, context.UserStateHandler);
    const Task<> requests = context.StartupStateModel.RunPendingBackendRequests();
    const Task<Logic::MetadataLoadMetrics> news = Logic::FetchNews(context.Application);
    CreateOverlays(*config); // while the server answers
    co_await requests;
    context.StartTimedServices();
    NewsMetadataLoadMetrics = co_await news;
}

void StartupStateController::StartServices()
{
    Controllers::Context& context = Context();
    context.NewsBackgroundLoader = &context.Make<NewsBackgroundLoader>(context.Application);
    context.NewsBackgroundLoader->LoadNext();
    context.Make<DeepLinkHandler>(context, Machine());
}

void StartupStateController::InitializeDeveloperTools()
{
    if (Views::LazyAssetComponent::Enabled) // true if the game was started for developers
        Context().Make<DeveloperMenuFactory>(Context(), Machine());
}

void StartupStateController::FinishLoading(const std::shared_ptr<Controllers::Context>& context)
{
    context->StartupStateModel.TimeToLoad = LoadingTime();
    args.OnInitializationFinished(context);
    context->Resetter->ResetOnStartup(); // called after analytics has started, so that it can report what has ended
    Logic::UnlockPendingLeagues(context->Application, *context->User.CurrentPlayer());
    context->InAppPurchaseHandlerFactory.ReadyToDeliverPurchases = true;
    context->CreateScreenObservers(Machine());
    context->QualitySettingsMonitor.Start();
    CreateSchedule();
}

// The game cannot start without the configurations, so the player can try again as often as necessary. Maintenance and
// required updates are handled later, by matchmaking and by the schedule.
Task<> StartupStateController::LoadBackendConfigurations()
{
    using enum Logic::BackendInitializationStatus;
    Logic::BackendConfigurationsProvider& provider = Context().BackendConfigurationsProvider;
    const Subscriptions measuring = BackendConfigsLoadMetrics.Measure(provider);
    const auto status = co_await Logic::TryLoadConfigurations(&provider);
    const bool canStart = status != NoConnection && status != CriticalError && provider.InitializationConfig();
    if (canStart)
        co_return;

    const TaskSource<> loading; // ends when the player has tapped the retry button and the configurations are loaded
    const NoInternetConnectionStateArgs popupArgs{
        .Status = status,
        .HideCloseButton = true,
        .OnConnectionRestoreSuccess = [loading] { loading.SetResult(); },
    };
    PushWhenInFront(NewNoInternetConnectionState(Context(), popupArgs));
    co_await loading.GetTask();
}

void StartupStateController::OfferBackendRequestsAgain()
{
    if (isRetryingRequests) // If the running retry fails, this function is called again.
        return;

    PushState(NewNoInternetConnectionState(
        Context(), {.HideCloseButton = true, .CustomRetryAction = [this] { Spawn(RetryBackendRequests()); }}));
}

Task<> StartupStateController::RetryBackendRequests()
{
    isRetryingRequests = true;
    UiView().SetProgress(1, /*showConnectToServerText=*/true);
    co_await Context().StartupStateModel.RunPendingBackendRequests(); // Failed requests do not throw.
    isRetryingRequests = false;
    Need(Context().Resetter).ResetOnStartup(); // The late answer may show that a tournament's season has ended.
    Context().AutoOpenSolver->Solve(*this);
}

void StartupStateController::CreateOverlays(const Config::StartupStateConfig& config)
{
    Controllers::Context& context = Context();
    AssetBundles::IAssetLoaderFactory& loader = args.MainLoaderFactory;
    context.TutorialHandController = &context.Make<TutorialHandController>(
        Machine(), *LoadOverlay<Views::TutorialHandUiView>(loader, config.tutorialHand));
    context.SpotlightController = &context.Make<TutorialSpotlightController>(
        Machine(), *LoadOverlay<Views::SpotlightComponent>(loader, config.spotlight));
    if (!context.User.CurrentPlayer()->Onboarding->IsInitialTutorialDone())
    {
        context.TutorialOverlayController = &context.Make<TutorialOverlayController>(context, Machine(),
            *LoadOverlay<Views::TutorialOverlayUiView>(loader, config.tutorialOverlay),
            Need(config.skipTutorialConfig));
    }
    context.NavigationController = &context.Make<NavigationController>(context, Machine(),
        *LoadOverlay<Views::NavigationUiView>(loader, config.navigationCanvas), Need(config.navigationConfig));
    context.CurrencyStatusController = &context.Make<CurrencyStatusController>(
        context, Machine(), *LoadOverlay<Views::CurrencyStatusUiView>(loader, config.currencyStatusCanvas));
    context.TabNavigationController = &context.Make<TabNavigationController>(
        context, Machine(), loader.Load<AssetBundles::ViewTemplate>(config.navigationBarReference));
    context.PopupNotificationsController = &context.Make<PopupNotificationsController>(
        Machine(), *LoadOverlay<Views::PopupNotificationsUiView>(loader, config.popupNotificationsOverlay));
}

void StartupStateController::ShowProgress(float progress)
{
    UiView().SetProgress(progress, progress >= ShowConnectToServerTextProgressThreshold);
    OnProgressUpdated.Raise(progress);
}

// Shows the progress and waits until the player can see it.
Task<> StartupStateController::ShowProgressAndWait(float progress)
{
    ShowProgress(progress);
    co_await NextFrame();
}

void StartupStateController::ShowSaveTrouble()
{
    const bool isLost = save == Logic::SaveState::Lost;
    save = Logic::SaveState::None; // The message opens only once.
    PushState(isLost ? TroubleMessenger::CreateSaveLostMessage(Context())
                     : TroubleMessenger::CreateSaveIncompleteMessage(Context()));
}

// Each AutoOpen entry has an id, a condition and an action. The first entry whose condition is true opens its screen.
void StartupStateController::CreateSchedule()
{
    const Logic::UserContext& user = Context().User;
    const char* const withoutLimit = ""; // The configuration can limit how often screens with an id open by themselves.
    const auto always = [] { return true; };
    schedule = {
        std::make_shared<AutoOpen>(
            withoutLimit, [this] { return save == Logic::SaveState::Lost || save == Logic::SaveState::Incomplete; },
            [this] { ShowSaveTrouble(); }),
        NewValidationFailMessageAutoOpen(Context(), *this),
        std::make_shared<AutoOpen>(
            "MessageBoxState", [this] { return IsUpdateRequired(Context().BackendConfigurationsProvider); },
            [this] { Machine().PresentState(MessageBoxFactory::CreateUpdateAvailableMessage(Context())); }),
        std::make_shared<AutoOpen>(
            "NoInternetConnectionState", [&user] { return user.CurrentPlayer()->ShouldShowNoInternetConnectionPopup; },
            [this] { OfferBackendRequestsAgain(); }),
        NewComplianceAutoOpen(Context(), *this),
        NewRestoreStateAutoOpen(
            Context(), *this, /*onlyAfterInitialTutorial=*/false, [this] { Machine().PopToRoot(); }),
        NewLeaguesMapAutoOpen(Context(), Machine()),
        NewPvpUnlockedAutoOpen(Context(), *this),
        NewRankChangeAutoOpen(Context(), *this, Data::RankChangeType::Decay),
        std::make_shared<AutoOpen>(
            "Replay", [this] { return args.Replay != nullptr; },
            [this] { ReplayPlayer(Context(), Machine()).StartReplay(args.Replay); }),
        std::make_shared<AutoOpen>(
            withoutLimit, [&user] { return user.CurrentPlayer()->IsInTournament(); },
            [this] { Machine().PresentState(NewTournamentResumeState(Context())); }),
        NewUnpaidPrestigeAutoOpen(Context(), Machine()),
        std::make_shared<AutoOpen>(
            "DungeonState", [&user] { return Logic::IsDungeonEventInProgress(user.CurrentPlayer()->Events); },
            [this] { Machine().PresentState(NewDungeonState(Context())); }),
        std::make_shared<AutoOpen>(
            "HomeState", [&user] { return HasHero(*user.CurrentPlayer()); },
            [this] { Machine().PresentState(NewHomeState(Context())); }),
        std::make_shared<AutoOpen>(
            "IntroCinematicState", always, [this] { Machine().PresentState(NewIntroCinematicState(Context())); }),
        // If a limit prevents the cinematic, the tutorial opens at once. The tutorial is played as a tournament.
        std::make_shared<AutoOpen>(
            "TournamentState", always, [this] { Machine().PresentState(NewTutorialState(Context())); }),
    };
}

}
