#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Screens/InstanceProviderCleaner.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::AutoOpenStates
{
class AutoOpenStatesSolver;
}

namespace Tovrask::Plinthor
{
class PopUpManager;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Views
{
class CameraWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

class CurrencyStatusController;
class NavigationController;

// What the screens are drawn with.
struct ScreenContext
{
    Views::CameraWorldView* WorldCamera = nullptr;
};

// What every screen is given. The start-up makes it, and it lives until the game ends.
struct Context
{
    Context(const Config::StartupStateConfig& authored, ApplicationEvents::ApplicationEventsDispatcher& events);
    ~Context();

    Logic::ManagerFactory ManagerFactory;
    Native::NativeFactory NativeFactory;
    Logic::BackendConfigurationsProvider BackendConfigurationsProvider;
    Logic::UserContext User;
    Logic::ApplicationContext Application;
    ScreenContext Screen;
    Pooling::InstanceProvider TournamentInstanceProvider; // boards and champions, for one battle after the other
    Pooling::InstanceProvider HomeInstanceProvider;
    Controllers::MusicController MusicController;
    Controllers::SimulationDisposal SimulationDisposal;
    Controllers::InstanceProviderCleaner InstanceProviderCleaner{*this};
    Controllers::StateBreadcrumbsLogger StateBreadcrumbsLogger;

    // Null while the game starts.
    std::unique_ptr<Controllers::NavigationController> NavigationController;
    std::unique_ptr<Controllers::CurrencyStatusController> CurrencyStatusController;
    std::unique_ptr<Plinthor::PopUpManager> PopUpManager;
    std::unique_ptr<AutoOpenStates::AutoOpenStatesSolver> AutoOpenSolver;

    Subscription TablesLoaded;

    // The last step of the start: from now on the services follow what the screens do.
    void Observe(ScreenStack::ScreenMachine& screenMachine);
};

}
