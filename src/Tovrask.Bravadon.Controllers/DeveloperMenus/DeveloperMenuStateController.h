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

// A few quick actions, and behind a button all menus that are registered when it opens.
class DeveloperMenuStateController : public StateController<Views::DeveloperMenuStateUiView>
{
public:
    explicit DeveloperMenuStateController(Controllers::Context& context);

    void RefreshDebugMenus();
    DeveloperTools::DebugMenuFactory& DebugMenus() { return Need(factory.get()); } // when it is in front

protected:
    void OnCreate() override;
    void OnBringToFront() override;
    void OnDestroy() override;

private:
    void UnlockDevMode();

    const Config::DeveloperMenuStateConfig& config;
    Logic::DeveloperMenuStateModel model;
    std::shared_ptr<DeveloperTools::DebugMenuFactory> factory; // Null until the screen is in front.
};

}
