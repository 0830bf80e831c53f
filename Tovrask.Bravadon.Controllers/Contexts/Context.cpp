#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

#include "Tovrask.AutoOpenStates/AutoOpenStatesSolver.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Catalogs/ScreenStatesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"
#include "Tovrask.Plinthor/PopUpLogic/PopUpManager.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

Plinthor::PopUpManager::Configs PacedScreens(const Config::ScreenStatesCatalog& screens)
{
    Plinthor::PopUpManager::Configs paced;
    for (const Config::ScreenStateCatalogEntry* screen : screens.GetAllEntries())
    {
        if (screen->autoOpenConfig)
            paced.emplace(screen->id, screen->autoOpenConfig.Get());
    }
    return paced;
}

}

Context::Context(const Config::StartupStateConfig& authored, ApplicationEvents::ApplicationEventsDispatcher& events)
    : ManagerFactory(events),
      NativeFactory(Nimbrel::NimbrelContext::Instance().StorePlugin),
      BackendConfigurationsProvider(ManagerFactory.BackendConfigurationManager, Logic::GetClientInfo()),
      Application(authored, User, events),
      TablesLoaded(BackendConfigurationsProvider.OnAllCdnItemsLoaded.Subscribe(
          [this] { Application.Configurations.CdnItemConfigs = BackendConfigurationsProvider.CdnItemConfigs(); }))
{
}

Context::~Context() = default;

void Context::Observe(ScreenStack::ScreenMachine& screenMachine)
{
    PopUpManager = std::make_unique<Plinthor::PopUpManager>(ManagerFactory.BackendConfigurationManager,
        ManagerFactory.AppSession, ManagerFactory.Preferences, PacedScreens(*Application.Catalogs.ScreenStatesCatalog));
    AutoOpenSolver = std::make_unique<AutoOpenStates::AutoOpenStatesSolver>(*PopUpManager);
    screenMachine.TransitionDelegates.Add(AutoOpenSolver.get());
    screenMachine.StackDelegates.Add(&StateBreadcrumbsLogger);
    screenMachine.StackDelegates.Add(&SimulationDisposal);
    screenMachine.StackDelegates.Add(&InstanceProviderCleaner); // when no battle needs them any more
}

}
