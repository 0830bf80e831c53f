#pragma once

#include "Tovrask.Plinthor/Ads/CountryCodeOverrideManager.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/GameCenter/GameCenterManager.h"
#include "Tovrask.Plinthor/Gates/ComplianceManager.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Purchases/CouponManager.h"
#include "Tovrask.Plinthor/Reminders/PushManager.h"
#include "Tovrask.Plinthor/Timers/AppSession.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"
#include "Tovrask.Plinthor/UserSupport/UserSupportManager.h"

namespace Tovrask::Bravadon::Logic
{

Plinthor::Preferences OpenPreferences();

// The services of the app's SDK. The order matters, because some services use others that are declared above them.
struct ManagerFactory
{
    explicit ManagerFactory(ApplicationEvents::ApplicationEventsDispatcher& events);

    Plinthor::Preferences Preferences;
    Plinthor::BackendConfigurationManager BackendConfigurationManager;
    Plinthor::BigQueryManager BigQueryManager;
    Plinthor::AppTiming AppTiming;
    Plinthor::AppSession AppSession;
    Plinthor::CountryCodeOverrideManager CountryCodeOverrideManager;
    Plinthor::PushManager PushManager;
    Plinthor::ComplianceManager ComplianceModel;
    Plinthor::UserSupportManager UserSupportManager;
    Plinthor::GameCenterManager GameCenterManager;
    Plinthor::CouponManager CouponManager;
};

}
