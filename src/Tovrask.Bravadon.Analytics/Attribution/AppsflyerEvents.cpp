#include "Tovrask.Bravadon.Analytics/Attribution/AppsflyerEvents.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Logic/Startup/ManagerFactory.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Analytics::AppsflyerEvents
{

namespace
{

std::string GetEventPrefsKey(const char* event) { return Format("appsflyer.events.{0}", event); }

}

void SendEvent(const Controllers::Context& context, const char* event)
{
    context.NativeFactory.AppsFlyerPlugin.ReportEvent(event, {});
}

void SendEventIfNeeded(const Controllers::Context& context, const char* event)
{
    if (WasEventSent(context, event))
        return;

    SendEvent(context, event);
    context.ManagerFactory.Preferences.Set(GetEventPrefsKey(event), true);
}

bool WasEventSent(const Controllers::Context& context, const char* event)
{
    return context.ManagerFactory.Preferences.GetBool(GetEventPrefsKey(event), false);
}

}
