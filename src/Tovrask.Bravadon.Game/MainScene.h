#pragma once

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Audio/BravadonAudioSystem.h"
#include "Tovrask.Bravadon.Controllers/Screens/ScreenMachineTransitionHandler.h"
#include "Tovrask.Bravadon.Game/SleepTimeComponent.h"
#include "Tovrask.Bravadon.Simulation.ReplayStorage/Schema/Replay.h"
#include "Tovrask.Bravadon.Views/Texts/TextToolkit.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Localization/TranslationTables.h"
#include "Tovrask.ScreenStack/ScreenLayers.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Host
{
class Platform;
}

namespace Tovrask::Bravadon::Analytics
{
class AnalyticsService;
}

namespace Tovrask::Bravadon::Controllers
{
struct Context;
struct StartupStateArgs;
class TroubleMessenger;
}

namespace Tovrask::Bravadon::Logic
{
class AutomaticPlayerSaver;
}

namespace Tovrask::Bravadon::Views
{
class CameraWorldView;
}

namespace Tovrask::Bravadon::Game
{

class Housekeeper;
class TemplatePreloader;

// Owns objects that stay from the first frame to the last while screens come and go, such as the texts and the sound.
class MainScene
{
public:
    MainScene(Host::Platform& platform, std::string_view deviceLanguage);
    ~MainScene();

    // Loads the texts in advance. As long as the caller keeps the result, the constructor does not load them again.
    static Task<Tovrask::Localization::TranslationTables> LoadTextsAsync(std::string_view deviceLanguage);

    // If a replay is given, it is played first.
    void ShowFirstScreen(Ref<Simulation::ReplayStorage::Replay> replay = nullptr);
    void StartAgain(); // Shows the first screen again, which chooses the next one. Everything stays loaded.
    bool HasStarted() const { return context != nullptr; }
    Controllers::Context& Context() const; // Throws while the game starts.
    ScreenStack::ScreenMachine& ScreenMachine() { return screenMachine; }

private:
    Controllers::StartupStateArgs GetStartupArgs();
    void OnInitializationFinished(std::shared_ptr<Controllers::Context> newContext);

    AssetBundles::AssetLoaderFactory mainAssetLoader;
    ApplicationEvents::ApplicationEventsDispatcher applicationEvents;
    const DateTime textsBegun = DateTime::UtcNow();
    Localizer localizer;
    Views::TextToolkit textToolkit;
    const TimeSpan textsLoadTime = DateTime::UtcNow() - textsBegun;
    Timers::HeartbeatSystem heartbeat;
    Audio::BravadonAudioSystem audio;
    const std::unique_ptr<TemplatePreloader> templates;
    ScreenStack::ScreenUiLayer uiLayer;
    Views::CameraWorldView& worldCamera;
    ScreenStack::ScreenWorldLayer worldLayer;
    SleepTimeComponent sleepTime;
    const Subscription lowMemory;

    // Null while the game starts.
    std::shared_ptr<Controllers::Context> context;
    std::unique_ptr<Logic::AutomaticPlayerSaver> automaticPlayerSaver;
    Subscription changedPlayer;
    Subscription transactions;

    Controllers::ScreenMachineTransitionHandler transitions;
    ScreenStack::ScreenMachine screenMachine;
    const std::unique_ptr<Housekeeper> housekeeper;
    std::unique_ptr<Controllers::TroubleMessenger> troubleMessenger;
    std::unique_ptr<Analytics::AnalyticsService> analytics;
};

}
