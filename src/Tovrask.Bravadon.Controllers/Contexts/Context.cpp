#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationDisposal.h"
#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressScreens.h"
#include "Tovrask.Bravadon.Controllers/Leagues/ProgressUnlockListener.h"
#include "Tovrask.Bravadon.Controllers/Monitors/UserUidMonitor.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Music/ScreenTransitionMusicChanger.h"
#include "Tovrask.Bravadon.Controllers/Quality/QualitySettingsMonitor.h"
#include "Tovrask.Bravadon.Controllers/Resetters/ResetOnScreenChange.h"
#include "Tovrask.Bravadon.Controllers/Restore/BackupOnScreenChange.h"
#include "Tovrask.Bravadon.Controllers/Screens/InstanceProviderCleaner.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateBreadcrumbsLogger.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/BackendConfigurationsProvider.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/Validators/ConfigurationsWatcher.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Diagnostics/LogsSender.h"
#include "Tovrask.Bravadon.Logic/Notifications/LocalNotificationScheduler.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Logic/Purchasing/StoreIapPackLoader.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupStateModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"
#include "Tovrask.Pooling/InstanceProvider.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Returns the limits for screens that open by themselves. Most screens have no limit.
Plinthor::PopUpManager::Configs GetAutoOpenLimits(const Config::ScreenStatesCatalog& screens)
{
    Plinthor::PopUpManager::Configs limits;
    for (const Config::ScreenStateCatalogEntry* screen : screens.GetAllEntries())
    {
        if (screen->autoOpenConfig)
            limits.emplace(screen->id, screen->autoOpenConfig.Get());
    }
    return limits;
}

}

Context::Context(const Config::StartupStateConfig& authored, ApplicationEvents::ApplicationEventsDispatcher& events)
    : ManagerFactory(services.Make<Logic::ManagerFactory>(events)),
      NativeFactory(services.Make<Native::NativeFactory>(Nimbrel::NimbrelContext::Instance().StorePlugin)),
      BackendConfigurationsProvider(services.Make<Logic::BackendConfigurationsProvider>(
          ManagerFactory.BackendConfigurationManager, Logic::GetClientInfo())),
      User(services.Make<Logic::UserContext>()),
      Application(services.Make<Logic::ApplicationContext>(authored, User, events)),
      UserStateHandler(services.Make<Logic::UserStateHandler>(User, Application, NativeFactory, ManagerFactory)),
      StartupStateModel(services.Make<Logic::StartupStateModel>(User, ManagerFactory)),
      LogsSender(services.Make<Logic::LogsSender>(Nimbrel::NimbrelContext::Instance().EmailPlugin, NativeFactory)),
      StoreIapPackLoader(services.Make<Logic::StoreIapPackLoader>(
          NativeFactory.Store, *Application.Catalogs.IapsCatalog, Application.StoreInfo, events)),
      InAppPurchaseHandlerFactory(
          services.Make<Logic::InAppPurchaseHandlerFactory>(Application, User, NativeFactory.Store)),
      TournamentInstanceProvider(services.Make<Pooling::InstanceProvider>()),
      HomeInstanceProvider(services.Make<Pooling::InstanceProvider>()),
      MusicController(services.Make<Controllers::MusicController>()),
      SimulationDisposal(services.Make<Controllers::SimulationDisposal>()),
      QualitySettingsMonitor(services.Make<Controllers::QualitySettingsMonitor>())
{
    services.Make<Subscription>(BackendConfigurationsProvider.OnAllCdnItemsLoaded.Subscribe(
        [this]
        {
            Application.Configurations.ApplyCdnItemConfigs(BackendConfigurationsProvider.CdnItemConfigs());
            if (User.CurrentPlayer()) // The new tables may change the heroes' maximum health.
                Logic::SetAllHeroMaxHealths(*User.CurrentPlayer(), *Application.Catalogs.HeroesCatalog);
        }));
    services.Make<Subscription>(BackendConfigurationsProvider.OnInitializationConfigUpdated.Subscribe([this]
        { Application.Configurations.InitializationConfig = BackendConfigurationsProvider.InitializationConfig(); }));
    Application.UserStateHandler = &UserStateHandler;
    Application.Tournament.GetCountryCodeOverride = [this]
    { return ManagerFactory.CountryCodeOverrideManager.CountryCode(); };
    services.Make<Logic::SocialContext>(Logic::SocialContext::Surroundings{Application, User,
        BackendConfigurationsProvider.OnInitializationConfigUpdated, NativeFactory.ShareLinkPlugin,
        Logic::GetClientInfo()});
    services.Make<Subscription>(UserStateHandler.OnRestoreDecided.Subscribe([this] { Application.Social->Reload(); }));
    services.Make<Subscription>(InAppPurchaseHandlerFactory.OnUserStateDue.Subscribe(
        [this]
        {
            // If the player's data is already being sent, the new request stays scheduled.
            User.CurrentPlayer()->ScheduleSendingUserData();
            UserStateHandler.SendScheduledUserData();
        }));
}

Context::~Context() = default;

void Context::WatchConfigurations(const Config::StartupStateConfig& authored)
{
    if (!NativeFactory.BuildInfo.IsRelease)
        services.Make<Subscriptions>(Logic::WatchConfigurations(authored, BackendConfigurationsProvider, User));
}

void Context::StartTimedServices()
{
    NotificationManager = &services.Make<Logic::NotificationManager>(
        Application, User, services.Make<Logic::DeviceLocalNotificationScheduler>());
    services.Make<Subscription>(NotificationManager->OnSubscriptionChanged.Subscribe(
        [&push = ManagerFactory.PushManager](bool isOn)
        {
            if (isOn)
                push.ManuallySubscribe();
            else
                push.ManuallyUnsubscribe();
        }));
    Resetter = &services.Make<Logic::Resetter>(Application, User);
}

void Context::CreateScreenObservers(ScreenStack::ScreenMachine& screenMachine)
{
    const auto followTransitions = [&](ScreenStack::IScreenMachineTransitionDelegate& service)
    { Make<Subscription>(screenMachine.TransitionDelegates.Subscribe(&service)); };
    const auto followStack = [&](ScreenStack::IStateStackDelegate& service)
    { Make<Subscription>(screenMachine.StackDelegates.Subscribe(&service)); };

    AutoOpenSolver = &Make<AutoOpenStates::AutoOpenStatesSolver>(
        Make<Plinthor::PopUpManager>(ManagerFactory.BackendConfigurationManager, ManagerFactory.AppSession,
            ManagerFactory.Preferences, GetAutoOpenLimits(*Application.Catalogs.ScreenStatesCatalog)));
    followTransitions(Make<ScreenTransitionMusicChanger>(MusicController));
    followTransitions(Make<ResetOnScreenChange>(Need(Resetter)));
    followTransitions(Make<BackupOnScreenChange>(UserStateHandler));
    followTransitions(*AutoOpenSolver);
    followStack(Make<StateBreadcrumbsLogger>());
    followStack(Make<UserUidMonitor>(Native::DeviceInfo::Uid));
    followStack(Make<ProgressUnlockListener>(User, Application, *Resetter));
    followStack(Make<GuildFortressDefenseUpdater>(User, Application));
    followStack(SimulationDisposal);
    followStack(Make<InstanceProviderCleaner>(*this)); // frees pooled views that are not needed any more
}

}
