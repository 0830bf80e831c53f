#pragma once

#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DebugCanvasUiView.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperMenuButtonComponent.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenus.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.ScreenshotTools/ScreenshotTakerComponent.h"

#include <map>

namespace Tovrask::Bravadon::Controllers
{

// While a session is being recorded, the developer's button only stops the recording.
struct RecordedSession
{
    static inline std::function<void()> Stop; // Empty if nothing is being recorded.
};

using ScreenStack::IStateBase;

// The access to the developer tools: a button above all screens, and the menus of the open screens. It only exists if
// the game was started for developers.
class DeveloperMenuFactory : public ScreenStack::IStateStackDelegate
{
public:
    DeveloperMenuFactory(Context& context, ScreenStack::ScreenMachine& screenMachine);
    ~DeveloperMenuFactory() override;

    void OnCurrentStateWillChange(const ScreenStack::StateStack&, IStateBase* newState) override;
    void OnCurrentStateDidChange(const ScreenStack::StateStack&, IStateBase* newState) override;

private:
    struct Screen
    {
        Subscription created;
        Subscription destroyed;
        DeveloperTools::DebugMenus::List menus;
    };

    void AfterStateCreated(IStateBase& state);
    void AfterStateDestroyed(IStateBase& state);
    void InstantiateDbgCanvas();
    void UpdateDebugCanvasStatus(IStateBase* state);
    void OnDebugClicked();

    const DeveloperMenuArgs args;
    DeveloperTools::DebugMenus debugMenus;
    ScreenshotTools::ScreenshotTakerComponent screenshotKeys;
    AssetBundles::AssetLoaderFactory assets;
    std::map<IStateBase*, Screen> screens;
    Host::ScenePointer<Views::DebugCanvasUiView> dbgCanvas;
    Host::ScenePointer<Views::DeveloperMenuButtonComponent> dbgButton;
    Subscriptions subscriptions;
};

}
