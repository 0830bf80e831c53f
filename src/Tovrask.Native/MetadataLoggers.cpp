#include "Tovrask.Native/MetadataLoggers.h"

#include "Base/MainLoop.h"
#include "Host/Log.h"
#include "Tovrask.Native.AndroidInterface/AndroidPluginManager.h"
#include "Tovrask.Native/NativeLogger.h"
#include "Tovrask.Nimbrel/ExceptionHandlingPlugin.h"

namespace Tovrask::Native
{

using NativeLogger::Log;

namespace
{

// Reporting an error must not cause another one, so this function catches all errors. Any thread may call it.
template<class... Arguments>
void CallDevice(const char* method, const Arguments&... arguments)
{
    if (!MainLoop::IsMainThread())
        return MainLoop::Post([method, arguments...] { CallDevice(method, arguments...); });

    try
    {
        AndroidInterface::AndroidPluginManager::Instance().ActivityCall(method, arguments...);
    }
    catch (const std::exception& error)
    {
        Host::WriteLog(Host::LogKind::Warning, "Crash reports will be incomplete. " + Describe(error));
    }
}

struct AndroidMetadataLogger : IMetadataLogger
{
    void ReportBreadcrumb(const std::string& message, const std::string& metadata) override
    {
        Log("Android - ReportBreadcrumb: {0}\n{1}", message, metadata);
        CallDevice("reportBreadcrumb", message + metadata);
    }

    void ReportNonFatalError(const std::string& message, const std::string& metadata) override
    {
        const std::string stackTrace = Host::CurrentStackTrace();
        Log("Android - ReportNonFatalError: {0} \n {1}", message, stackTrace);
        CallDevice("reportNonFatalError", message + " : " + metadata,
            Nimbrel::ExceptionHandlingPlugin::GetMatchSeparateStacktrace(stackTrace));
    }

    void AddMetadata(const std::string& section, const std::string& key, const std::string& value) override
    {
        Log("Android - AddMetadata: section: {0} key: {1} value: {2}", section, key, value);
        CallDevice("addErrorReportingMetadata", section, key, value);
    }
};

struct IosMetadataLogger : IMetadataLogger
{
    void ReportBreadcrumb(const std::string& message, const std::string& metadata) override
    {
        Log("iOS - ReportBreadcrumb: {0}\n{1}", message, metadata);
    }

    void ReportNonFatalError(const std::string& message, const std::string&) override
    {
        Log("iOS - ReportNonFatalError: {0} \n {1}", message, Host::CurrentStackTrace());
    }

    void AddMetadata(const std::string&, const std::string& key, const std::string& value) override
    {
        Log("iOS - AddMetadata: {0} {1}", key, value);
    }
};

struct DebugMetadataLogger : IMetadataLogger
{
    void ReportBreadcrumb(const std::string& message, const std::string& metadata) override
    {
        Log("ReportBreadcrumb: {0}\n{1}", message, metadata);
    }

    void ReportNonFatalError(const std::string& message, const std::string& metadata) override
    {
        Log("ReportNonFatalError: {0} {1}", message, metadata);
    }

    void AddMetadata(const std::string& section, const std::string& key, const std::string& value) override
    {
        Log("AddMetadata: section: {0} key: {1} value: {2}", section, key, value);
    }
};

}

std::unique_ptr<IMetadataLogger> NewAndroidMetadataLogger() { return std::make_unique<AndroidMetadataLogger>(); }

std::unique_ptr<IMetadataLogger> NewIosMetadataLogger() { return std::make_unique<IosMetadataLogger>(); }

std::unique_ptr<IMetadataLogger> NewDebugMetadataLogger() { return std::make_unique<DebugMetadataLogger>(); }

}
