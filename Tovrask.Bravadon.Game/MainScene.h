#pragma once

#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.ScreenStack/ScreenLayers.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/HeartbeatSystem.h"

namespace Host
{

class Platform;

}

namespace Tovrask::AssetBundles
{

class PackedAssets;

}

namespace Tovrask::Bravadon::Game
{

// What is there from the first frame to the last, below and above all screens.
class MainScene
{
public:
    MainScene(Host::Platform& platform, AssetBundles::PackedAssets& assets);
    ~MainScene();

    void ShowFirstScreen();

private:
    AssetBundles::PackedAssets& assets;
    AssetBundles::AssetStore store;
    Timers::HeartbeatSystem heartbeat;
    ScreenStack::ScreenUiLayer uiLayer;
    ScreenStack::ScreenMachine screenMachine;
};

}
