#include "Tovrask.Bravadon.Game/MainScene.h"

#include "Base/MainLoop.h"
#include "Host/Platform.h"
#include "Host/Scene/ICanvas.h"
#include "Tovrask.AssetBundles/PackedAssets.h"
#include "Tovrask.Bravadon.Config/AssetKinds.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"
#include "Tovrask.ScreenStack/StateBase.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

const AssetReference PopupBackground("views/Screens/PopupBackground");
constexpr const char* FirstScreen = "screens/StartupState";

class StartupState : public ScreenStack::StateBase<Views::StartupStateUiView, Views::StateWorldView>
{
public:
    StartupState(const Config::ScreenStateCatalogEntry& entry, AssetBundles::PackedAssets& assets)
        : StateBase(entry.id, ScreenStack::ScreenType::Opaque), entry(entry), assets(assets)
    {
    }

protected:
    Task<> LoadAsync() override { co_return; }
    void Unload() override {}
    void InstantiateViews() override
    {
        uiView = As<Views::StartupStateUiView>(&assets.CreateView(entry.uiView, nullptr));
    }
    void DestroyViews() override { UiView().Destroy(); }
    void OnCreate() override { UiView().SetProgress(1, false); }

private:
    const Config::ScreenStateCatalogEntry& entry;
    AssetBundles::PackedAssets& assets;
};

}

MainScene::MainScene(Host::Platform& platform, AssetBundles::PackedAssets& assets)
    : assets(assets),
      store(Config::AssetKinds(), [&assets](const std::string& guid) { return assets.TryReadObject(guid); }),
      heartbeat(platform.frames),
      uiLayer(Need(assets.CreateView(PopupBackground, nullptr).Find<Host::ICanvas>())),
      screenMachine({.InputSystem = &platform.input, .Delegates = {&uiLayer}})
{
}

// What still waits for the next frame holds screens, which must go before the stage.
MainScene::~MainScene() { MainLoop::Clear(); }

void MainScene::ShowFirstScreen()
{
    const auto& screen = store.Load<Config::ScreenStateCatalogEntry>(FirstScreen);
    screenMachine.PresentState(std::make_shared<StartupState>(screen, assets));
    if (!screenMachine.CurrentState())
        throw InvalidOperationException("The first screen cannot be shown.");
}

}
