#pragma once

#include "Tovrask.AssetBundles/AssetLoader.h"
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
    explicit MainScene(Host::Platform& platform);
    ~MainScene();

    void ShowFirstScreen();

private:
    AssetBundles::AssetLoaderFactory mainAssetLoader;
    Timers::HeartbeatSystem heartbeat;
    ScreenStack::ScreenUiLayer uiLayer;
    ScreenStack::ScreenMachine screenMachine;
};

}
