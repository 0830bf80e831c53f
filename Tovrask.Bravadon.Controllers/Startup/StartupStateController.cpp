#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"

#include "Host/Platform.h"
#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Config/States/StartupStateConfig.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/PreparedTournament.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ReplayPlayer.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ShitList/ShitListExplorer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float ShowConnectToServerTextProgressThreshold = 0.7f;

template<class T>
T* LoadOverlay(AssetBundles::IAssetLoaderFactory& loader, const AssetReference& view)
{
    return As<T>(&loader.Load<AssetBundles::ViewTemplate>(view).Create(nullptr));
}

}

StartupStateController::StartupStateController(StartupStateArgs startupArgs)
    : StateController(startupArgs.StartupState), args(std::move(startupArgs))
{
}

StartupStateController::StartupStateController(Controllers::Context& context)
    : StateController(context, "StartupState", ScreenType::Opaque)
{
}

Task<> StartupStateController::LoadAsync() // At once: nobody should see an empty window first.
{
    Load();
    co_return;
}

void StartupStateController::OnCreate()
{
    StateController::OnCreate();
    if (args)
    {
        retries = UiView().OnRetryButtonClicked.Subscribe([this] { Spawn(StartGame()); });
        return Spawn(StartGame());
    }

    UiView().SetProgress(1, false);
    CreateSchedule();
}

// Without a word the player would wait for ever.
Task<> StartupStateController::StartGame()
{
    try
    {
        co_await LoadAllAssets();
    }
    catch (const std::exception& error)
    {
        UiView().ShowError(Localizer::Instance().GetText("startup.failed") + " " + error.what());
        throw;
    }
}

Task<> StartupStateController::LoadAllAssets()
{
    co_await SetProgress(0.1f);
    const auto& authored = args->MainLoaderFactory.Load<Config::StartupStateConfig>(AssetReference("startup"));

    co_await SetProgress(0.4f);
    const auto context = std::make_shared<Controllers::Context>(authored, args->ApplicationEventsDispatcher);
    context->Screen.WorldCamera = &args->WorldCamera;
    SetContext(*context);

    co_await SetProgress(0.5f);
    const auto player = Logic::LoadCurrentPlayer(context->Application, context->ManagerFactory, context->NativeFactory);
    Logic::FilterPlayerName(
        *player, args->MainLoaderFactory.Load<ShitList::ShitListExplorer>(authored.shitListExplorer));
    context->User.SetCurrentPlayer(player);
    Logic::SetSavedAudioLevels(Host::Platform::Current().audio, *player);

    co_await SetProgress(0.6f);
    context->NativeFactory.Application.AfterEngineLoad();

    co_await SetProgress(0.7f);
    co_await context->BackendConfigurationsProvider.LoadBackendConfigsAsync(); // Else the authored tables hold.

    context->NavigationController = std::make_unique<NavigationController>(
        Machine(), *LoadOverlay<Views::NavigationUiView>(args->MainLoaderFactory, authored.navigationCanvas));

    co_await SetProgress(1);
    args->OnInitializationFinished(context);
    CreateSchedule();
    context->Observe(Machine());
    co_await Native::NativeApplication::SynchronizePostLoading();
    context->AutoOpenSolver->Solve(*this);
}

// Ends when the player has seen it.
Task<> StartupStateController::SetProgress(float progress)
{
    UiView().SetProgress(progress, progress >= ShowConnectToServerTextProgressThreshold);
    OnProgressUpdated.Raise(progress);
    co_await Delay(TimeSpan());
}

void StartupStateController::CreateSchedule()
{
    schedule = {
        std::make_shared<ReplayPlayer>(Context(), Machine(), args ? args->Replay : nullptr),
        std::make_shared<PreparedTournament>(Context(), Machine()),
    };
}

}
