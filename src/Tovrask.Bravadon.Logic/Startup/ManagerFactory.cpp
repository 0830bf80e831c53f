#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"

#include "Host/Platform.h"
#include "Tovrask.Nimbrel/NimbrelContext.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr std::string_view PreferencesName = "com.fennickworks.bravadon.game";

Nimbrel::NimbrelContext& Plugins() { return Nimbrel::NimbrelContext::Instance(); }

}

Plinthor::Preferences OpenPreferences()
{
    return Plinthor::Preferences(Host::Platform::Current().preferences.Open(PreferencesName));
}

ManagerFactory::ManagerFactory(ApplicationEvents::ApplicationEventsDispatcher& events)
    : Preferences(OpenPreferences()),
      BackendConfigurationManager(Plugins().GridPlugin),
      BigQueryManager(Plugins().BigQueryPlugin, BackendConfigurationManager),
      AppTiming(Preferences, events),
      AppSession(AppTiming, Preferences, BigQueryManager, events),
      CountryCodeOverrideManager(BackendConfigurationManager),
      PushManager(Plugins().PushPlugin, Plugins().LocalNotificationPlugin, Preferences),
      ComplianceModel(Plugins().CompliancePlugin, Preferences),
      UserSupportManager(Plugins().UserSupportPlugin),
      GameCenterManager(Plugins().GameCenterPlugin, ComplianceModel),
      CouponManager(BackendConfigurationManager, Preferences)
{
}

}
