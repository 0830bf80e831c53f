#include "Tovrask.Bravadon.Game/MainScene.h"

#include "Base/MainLoop.h"
#include "Host.Qt/Bundles/SpareViews.h"
#include "Host/Platform.h"
#include "Host/Scene/ICanvas.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Analytics/AnalyticsService.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/TroubleMessenger.h"
#include "Tovrask.Bravadon.Controllers/Startup/StartupStateController.h"
#include "Tovrask.Bravadon.Game/Housekeeper.h"
#include "Tovrask.Bravadon.Game/TemplatePreloader.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Native/TraceMetadata.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

const AssetReference Translations("settings/Translations");
const AssetReference PopupBackground("views/Screens/PopupBackground");
const AssetReference WorldCamera("views/Cameras/WorldCamera");
const AssetReference FirstScreen("screens/StartupState");

template<class T>
T& Create(AssetBundles::IAssetLoaderFactory& loader, const AssetReference& view)
{
    return Need(loader.Load<AssetBundles::ViewTemplate>(view).Create(nullptr).Find<T>());
}

// Only views that were created in advance need to be deleted. Assets are freed automatically when nothing uses them.
void FreeMemoryIfLow(Host::ApplicationEvent event)
{
    if (event != Host::ApplicationEvent::LowMemory)
        return;

    Native::TraceMetadata::ReportBreadcrumb("On Low Memory: Unload unused assets!");
    Host::SpareViews::Current().Clear();
}

}

MainScene::MainScene(Host::Platform& platform, std::string_view deviceLanguage)
    : applicationEvents(platform.events),
      localizer(mainAssetLoader.Load<Tovrask::Localization::TranslationsConfig>(Translations), deviceLanguage),
      heartbeat(platform.frames),
      audio(platform.frames),
      templates(std::make_unique<TemplatePreloader>()),
      uiLayer(Create<Host::ICanvas>(mainAssetLoader, PopupBackground)),
      worldCamera(Create<Views::CameraWorldView>(mainAssetLoader, WorldCamera)),
      worldLayer(worldCamera.WorldCamera()),
      sleepTime(platform),
      lowMemory(platform.events.OnEvent.Subscribe(FreeMemoryIfLow)),
      screenMachine(
          {.InputSystem = &platform.input, .TransitionHandler = &transitions, .Delegates = {&uiLayer, &worldLayer}}),
      housekeeper(std::make_unique<Housekeeper>(platform, screenMachine, *qmlEngine(&worldCamera)))
{
}

// Worker threads use the catalogs, and calls that wait in the main loop may refer to screens. Both must end before the
// stage is destroyed.
MainScene::~MainScene() { MainLoop::Clear(); }

Task<Tovrask::Localization::TranslationTables> MainScene::LoadTextsAsync(std::string_view deviceLanguage)
{
    using namespace Tovrask::Localization;
    const auto config = AssetBundles::BundleResources::Current().LoadAsset<TranslationsConfig>(Translations);
    // The task gets its own copy of the configuration, so the asset need not stay loaded.
    return LoadTablesAsync(*config, std::string(GetStartLanguage(deviceLanguage)));
}

void MainScene::ShowFirstScreen(Ref<Simulation::ReplayStorage::Replay> replay)
{
    Controllers::StartupStateArgs args = GetStartupArgs();
    args.Replay = std::move(replay);
    screenMachine.PresentState(std::make_shared<Controllers::StartupStateController>(std::move(args)));
    if (!screenMachine.CurrentState()) // The first screen opens at once, so it is missing only after an error.
        throw InvalidOperationException("The first screen cannot be shown.");
}

void MainScene::StartAgain()
{
    screenMachine.PresentState(std::make_shared<Controllers::StartupStateController>(GetStartupArgs()));
}

Controllers::Context& MainScene::Context() const { return Need(context); }

Controllers::StartupStateArgs MainScene::GetStartupArgs()
{
    return {
        .StartupState = mainAssetLoader.Load<Config::ScreenStateCatalogEntry>(FirstScreen),
        .MainLoaderFactory = mainAssetLoader,
        .ApplicationEventsDispatcher = applicationEvents,
        .WorldCamera = worldCamera,
        .OnInitializationFinished = [this](auto newContext) { OnInitializationFinished(std::move(newContext)); },
        // The time for the selected language alone is not measured, so both times are equal.
        .LocalizationLoadMetrics = {.TotalLoadTime = textsLoadTime,
            .SelectedLanguageTranslationsLoadTime = textsLoadTime},
        .ShaderWarmupMetrics = templates->Metrics,
        .Context = context.get(),
    };
}

void MainScene::OnInitializationFinished(std::shared_ptr<Controllers::Context> newContext)
{
    context = std::move(newContext);
    automaticPlayerSaver = std::make_unique<Logic::AutomaticPlayerSaver>(
        context->Application.Players, context->User.CurrentPlayer(), applicationEvents);
    changedPlayer = context->User.OnChangeCurrentPlayer.Subscribe(
        automaticPlayerSaver.get(), &Logic::AutomaticPlayerSaver::ChangePlayerUserData);
    transactions = context->Application.Banker.OnCurrencyChange.Subscribe(
        [&game = *context] { game.Application.Players.SavePlayerSoon(game.User.CurrentPlayer()); });
    troubleMessenger = std::make_unique<Controllers::TroubleMessenger>(*context, screenMachine);
    analytics = std::make_unique<Analytics::AnalyticsService>(*context, screenMachine);
}

}
