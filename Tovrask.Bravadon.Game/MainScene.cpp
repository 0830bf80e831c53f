#include "Tovrask.Bravadon.Game/MainScene.h"

#include "Base/MainLoop.h"
#include "Host/Platform.h"
#include "Host/Scene/ICanvas.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"
#include "Tovrask.ScreenStack/StateBase.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

const AssetReference Translations("settings/Translations");
const AssetReference PopupBackground("views/Screens/PopupBackground");
const AssetReference FirstScreen("screens/StartupState");

class StartupState : public ScreenStack::StateBase<Views::StartupStateUiView, Views::StateWorldView>
{
public:
    explicit StartupState(const Config::ScreenStateCatalogEntry& entry)
        : StateBase(entry.id, ScreenStack::ScreenType::Opaque), entry(entry), loader(entry.uiView)
    {
    }

protected:
    Task<> LoadAsync() override // At once: nobody should see an empty window first.
    {
        loader.Load();
        co_return;
    }
    void Unload() override {}
    void InstantiateViews() override
    {
        const auto& view = loader.GetAsset<AssetBundles::ViewTemplate>(entry.uiView);
        uiView = As<Views::StartupStateUiView>(&view.Create(nullptr));
    }
    void DestroyViews() override { UiView().Destroy(); }
    void OnCreate() override { UiView().SetProgress(1, false); }

private:
    const Config::ScreenStateCatalogEntry& entry;
    AssetBundles::AssetLoader loader;
};

}

MainScene::MainScene(Host::Platform& platform, std::string_view deviceLanguage)
    : localizer(mainAssetLoader.Load<Tovrask::Localization::TranslationsConfig>(Translations), deviceLanguage),
      heartbeat(platform.frames),
      audio(platform.frames),
      uiLayer(Need(
          mainAssetLoader.Load<AssetBundles::ViewTemplate>(PopupBackground).Create(nullptr).Find<Host::ICanvas>())),
      screenMachine({.InputSystem = &platform.input, .Delegates = {&uiLayer}})
{
}

// What still waits for the next frame holds screens, which must go before the stage.
MainScene::~MainScene() { MainLoop::Clear(); }

void MainScene::ShowFirstScreen()
{
    const auto& screen = mainAssetLoader.Load<Config::ScreenStateCatalogEntry>(FirstScreen);
    screenMachine.PresentState(std::make_shared<StartupState>(screen));
    if (!screenMachine.CurrentState())
        throw InvalidOperationException("The first screen cannot be shown.");
}

}
