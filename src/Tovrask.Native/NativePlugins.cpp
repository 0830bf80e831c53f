#include "Tovrask.Native/NativePlugins.h"

#include "Tovrask.Native/NativeLogger.h"

namespace Tovrask::Native
{

RECORD(InAppEventData, Record, FIELD(EventId, "event-id"))

void AppsFlyerPlugin::ReportEvent(const std::string& eventName, const std::string& jsonParam)
{
    NativeLogger::Log("ReportEvent {0} with params {1}", eventName, jsonParam);
    Call("logAppsFlyerEvent", eventName, jsonParam);
}

Ref<InAppEventData> InAppEventPlugin::GetInAppEventData() const
{
    NativeLogger::Log("GetInAppEventData: {0}", "");
    return nullptr;
}

}
