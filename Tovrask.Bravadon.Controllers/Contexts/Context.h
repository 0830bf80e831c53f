#pragma once

#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

namespace Tovrask::AutoOpenStates
{
class AutoOpenStatesSolver;
}

namespace Tovrask::Native
{
class NativeFactory;
}

namespace Tovrask::Plinthor
{
class PopUpManager;
}

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Logic
{
class BackendConfigurationsProvider;
class InAppPurchaseHandlerFactory;
class LogsSender;
struct ManagerFactory;
class NotificationManager;
class Resetter;
class StartupStateModel;
class StoreIapPackLoader;
class UserStateHandler;
}

namespace Tovrask::Bravadon::Views
{
class CameraWorldView;
}

namespace Tovrask::Bravadon::Controllers
{

class CurrencyStatusController;
class InstanceProviderCleaner;
class MusicController;
class NavigationController;
class SimulationDisposal;
class StateBreadcrumbsLogger;

// What the screens are drawn with.
struct ScreenContext
{
    Views::CameraWorldView* WorldCamera = nullptr;
};

// What every screen is given. The start-up makes it, and it lives until the game ends. Whoever uses a service
// includes that service's header.
struct Context
{
private:
    Logic::ServiceOwner services;

public:
    Context(const Config::StartupStateConfig& authored, ApplicationEvents::ApplicationEventsDispatcher& events);
    ~Context();

    Logic::ManagerFactory& ManagerFactory;
    Native::NativeFactory& NativeFactory;
    Logic::BackendConfigurationsProvider& BackendConfigurationsProvider;
    Logic::UserContext& User;
    Logic::ApplicationContext& Application;
    Logic::UserStateHandler& UserStateHandler;
    Logic::StartupStateModel& StartupStateModel;
    Logic::LogsSender& LogsSender;
    Logic::StoreIapPackLoader& StoreIapPackLoader;
    Logic::InAppPurchaseHandlerFactory& InAppPurchaseHandlerFactory;
    ScreenContext Screen;
    Pooling::InstanceProvider& TournamentInstanceProvider; // boards and champions, for one battle after the other
    Pooling::InstanceProvider& HomeInstanceProvider;
    Controllers::MusicController& MusicController;
    Controllers::SimulationDisposal& SimulationDisposal;
    Controllers::InstanceProviderCleaner& InstanceProviderCleaner;
    Controllers::StateBreadcrumbsLogger& StateBreadcrumbsLogger;

    // Null while the game starts.
    Logic::NotificationManager* NotificationManager = nullptr;
    Logic::Resetter* Resetter = nullptr;
    std::unique_ptr<Controllers::NavigationController> NavigationController;
    std::unique_ptr<Controllers::CurrencyStatusController> CurrencyStatusController;
    std::unique_ptr<Plinthor::PopUpManager> PopUpManager;
    std::unique_ptr<AutoOpenStates::AutoOpenStatesSolver> AutoOpenSolver;

    Subscription TablesLoaded;
    Subscription BackendAnswered;

    void WatchConfigurations(const Config::StartupStateConfig& authored); // When the player is there.
    void StartTimedServices(); // When the player and the configuration are there: resets and reminders.

    // The last step of the start: from now on the services follow what the screens do.
    void Observe(ScreenStack::ScreenMachine& screenMachine);
};

}
