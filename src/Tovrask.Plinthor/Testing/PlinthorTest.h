#pragma once

#include "Host/Testing/HostTest.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Native.AndroidInterface/Testing/FakeActivity.h"
#include "Tovrask.Nimbrel/BigQueryPlugin.h"
#include "Tovrask.Nimbrel/GridPlugin.h"
#include "Tovrask.Plinthor/Backend/BackendConfigurationManager.h"
#include "Tovrask.Plinthor/Preferences/Preferences.h"
#include "Tovrask.Plinthor/Timers/AppTiming.h"

namespace Tovrask::Plinthor::Testing
{

// The objects that most services of the SDK need, with a device that the test controls.
class PlinthorTest : public Host::Testing::HostTest
{
protected:
    Native::AndroidInterface::Testing::FakeActivity activity;
    Nimbrel::GridPlugin gridPlugin;
    Nimbrel::BigQueryPlugin bigQueryPlugin;
    ApplicationEvents::ApplicationEventsDispatcher events{platform.events};
    Host::PreferenceStore store{files, "test"};
    Preferences preferences{store};
    BackendConfigurationManager backendConfiguration{gridPlugin};

    PlinthorTest()
    {
        AppTiming::UpdateCachedTimes();
        activity.TakeCalls();
    }

    // When this returns, all services have received the new document.
    void Download(const std::string& document)
    {
        activity.Tell("_OnFreshGridDataDownload", document);
        Advance(0.1);
    }
};

}
