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
class MusicController;
class NavigationController;
class NewsBackgroundLoader;
class PopupNotificationsController;
class QualitySettingsMonitor;
class SimulationDisposal;
class TabNavigationController;
class TutorialHandController;
class TutorialOverlayController;
class TutorialSpotlightController;

// The camera that shows the world behind the screens.
struct ScreenContext
{
    Views::CameraWorldView* WorldCamera = nullptr;
};

// The services that every screen gets. They are created at the start and live until the game ends. To use a service,
// include that service's own header.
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
    Pooling::InstanceProvider& TournamentInstanceProvider; // reuses boards and champions from battle to battle
    Pooling::InstanceProvider& HomeInstanceProvider;
    Controllers::MusicController& MusicController;
    Controllers::SimulationDisposal& SimulationDisposal;
    Controllers::QualitySettingsMonitor& QualitySettingsMonitor;

    // The following services are null while the game starts.
    Logic::NotificationManager* NotificationManager = nullptr;
    Logic::Resetter* Resetter = nullptr;
    Controllers::TutorialHandController* TutorialHandController = nullptr;
    TutorialSpotlightController* SpotlightController = nullptr;
    // TutorialOverlayController is also null if the tutorial was already finished when the game started.
    Controllers::TutorialOverlayController* TutorialOverlayController = nullptr;
    Controllers::NewsBackgroundLoader* NewsBackgroundLoader = nullptr;
    Controllers::NavigationController* NavigationController = nullptr;
    Controllers::TabNavigationController* TabNavigationController = nullptr;
    Controllers::CurrencyStatusController* CurrencyStatusController = nullptr;
    Controllers::PopupNotificationsController* PopupNotificationsController = nullptr;
    AutoOpenStates::AutoOpenStatesSolver* AutoOpenSolver = nullptr;

    // Creates a service that lives until the game ends. The newest service is destroyed first.
    template<class Service, class... Arguments>
    Service& Make(Arguments&&... arguments)
    {
        return services.Make<Service>(std::forward<Arguments>(arguments)...);
    }

    void WatchConfigurations(const Config::StartupStateConfig& authored); // Must be called after the player is loaded.
    void StartTimedServices(); // Starts resets and reminders. Needs the player and the configuration.

    // Called when the game has started. Creates the services that react when screens open or close.
    void CreateScreenObservers(ScreenStack::ScreenMachine& screenMachine);
};

}
