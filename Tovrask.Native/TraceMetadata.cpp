#include "Tovrask.Native/TraceMetadata.h"

#include "Base/MainLoop.h"
#include "Host/Log.h"
#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

namespace Tovrask::Native
{

namespace
{

std::string OrNothing(const std::string& data) { return data.empty() ? "{}" : data; }

// Whoever reports a fault must not get another one back. Any thread may report.
template<class... Arguments>
void Tell(const char* method, const Arguments&... arguments)
{
    if (!MainLoop::IsMainThread())
        return MainLoop::Post([=] { Tell(method, arguments...); });

    try
    {
        AndroidInterface::AndroidPluginManager::Instance().ActivityCall(method, arguments...);
    }
    catch (const std::exception& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "Crash reports will lack something. " + Describe(error));
    }
}

}

void TraceMetadata::ReportBreadcrumb(const std::string& message, const std::string& data)
{
    Tell("reportBreadcrumb", message + OrNothing(data));
}

void TraceMetadata::ReportNonFatalError(const std::string& message, const std::string& data)
{
    const std::string text = message + " : " + OrNothing(data);
    Host::WriteLog(Host::LogKind::Warning, text);
    Tell("reportNonFatalError", text,
        Nimbrel::ExceptionHandlingPlugin::GetMatchSeparateStacktrace(Host::CurrentStackTrace()));
}

void TraceMetadata::AddMetadata(const std::string& key, const std::string& value) { AddMetadata("Tk", key, value); }

void TraceMetadata::AddMetadata(const std::string& section, const std::string& key, const std::string& value)
{
    Tell("addErrorReportingMetadata", section, key, value);
}

}
