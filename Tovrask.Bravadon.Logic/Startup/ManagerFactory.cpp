#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"

#include "Host/Platform.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Logic
{
namespace
{
constexpr std::string_view PreferencesName = "com.fennickworks.bravadon.game";
}

ManagerFactory::ManagerFactory(ApplicationEvents::ApplicationEventsDispatcher& events)
    : Preferences(Host::Platform::Current().preferences.Open(PreferencesName)),
      BackendConfigurationManager(Nimbrel::NimbrelContext::Instance().GridPlugin),
      BigQueryManager(Nimbrel::NimbrelContext::Instance().BigQueryPlugin, BackendConfigurationManager),
      AppTiming(Preferences, events),
      AppSession(AppTiming, Preferences, BigQueryManager, events)
{
}
}
