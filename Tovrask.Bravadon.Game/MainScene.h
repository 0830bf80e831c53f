#pragma once

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Audio/BravadonAudioSystem.h"
#include "Tovrask.Bravadon.Controllers/Screens/ScreenMachineTransitionHandler.h"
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

class BravadonPerformanceTracker;

}

namespace Tovrask::Bravadon::Controllers
{

struct Context;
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

class TemplatePreloader;

// What is there from the first frame to the last, below and above all screens.
class MainScene
{
public:
    MainScene(Host::Platform& platform, std::string_view deviceLanguage);
    ~MainScene();

    // Whoever holds them spares the constructor their loading.
    static Task<Tovrask::Localization::TranslationTables> LoadTextsAsync(std::string_view deviceLanguage);

    void ShowFirstScreen(Ref<Simulation::ReplayStorage::Replay> replay = nullptr); // begins with a stored battle
    bool HasStarted() const { return context != nullptr; }
    Controllers::Context& Context() const; // Throws while the game starts.
    ScreenStack::ScreenMachine& ScreenMachine() { return screenMachine; }

private:
    void OnInitializationFinished(std::shared_ptr<Controllers::Context> newContext);

    AssetBundles::AssetLoaderFactory mainAssetLoader;
    ApplicationEvents::ApplicationEventsDispatcher applicationEvents;
    Localizer localizer;
    Views::TextToolkit textToolkit;
    Timers::HeartbeatSystem heartbeat;
    Audio::BravadonAudioSystem audio;
    const std::unique_ptr<TemplatePreloader> templates;
    ScreenStack::ScreenUiLayer uiLayer;
    Views::CameraWorldView& worldCamera;
    ScreenStack::ScreenWorldLayer worldLayer;

    // Null while the game starts.
    std::shared_ptr<Controllers::Context> context;
    std::unique_ptr<Logic::AutomaticPlayerSaver> automaticPlayerSaver;
    Subscription changedPlayer;
    std::unique_ptr<Analytics::BravadonPerformanceTracker> performanceTracker;

    Controllers::ScreenMachineTransitionHandler transitions;
    ScreenStack::ScreenMachine screenMachine;
    std::unique_ptr<Controllers::TroubleMessenger> troubleMessenger;
};

}
