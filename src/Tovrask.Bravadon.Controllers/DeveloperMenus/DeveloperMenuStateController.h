#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/DeveloperMenuStateModel.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperMenuStateUiView.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenuFactory.h"

namespace Tovrask::Bravadon::Config
{
struct DeveloperMenuStateConfig;
}

namespace Tovrask::Bravadon::Controllers
{

// The developer's screen. It has a few quick actions, and a button for all menus that are registered when the screen
// opens.
class DeveloperMenuStateController : public StateController<Views::DeveloperMenuStateUiView>
{
public:
    explicit DeveloperMenuStateController(Controllers::Context& context);

    void RefreshDebugMenus();
    DeveloperTools::DebugMenuFactory& DebugMenus() { return Need(factory.get()); } // Throws before the screen is shown.

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnDestroy() override;

private:
    void CreateMenu();
    void UnlockDevMode();

    const Config::DeveloperMenuStateConfig& config;
    Logic::DeveloperMenuStateModel model;
    std::shared_ptr<DeveloperTools::DebugMenuFactory> factory; // Null until the screen is in front.
};

}
