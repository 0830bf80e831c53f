#pragma once

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Audio/BravadonAudioSystem.h"
#include "Tovrask.Bravadon.Views/Texts/TextToolkit.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenLayers.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Host
{

class Platform;

}

namespace Tovrask::Bravadon::Game
{

// What is there from the first frame to the last, below and above all screens.
class MainScene
{
public:
    MainScene(Host::Platform& platform, std::string_view deviceLanguage);
    ~MainScene();

    void ShowFirstScreen();

private:
    AssetBundles::AssetLoaderFactory mainAssetLoader;
    Localizer localizer;
    Views::TextToolkit textToolkit;
    Timers::HeartbeatSystem heartbeat;
    Audio::BravadonAudioSystem audio;
    ScreenStack::ScreenUiLayer uiLayer;
    ScreenStack::ScreenMachine screenMachine;
};

}
