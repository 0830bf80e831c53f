#include "Tovrask.Native/TraceMetadata.h"

#include "Host/Log.h"
#include "Tovrask.Native/MetadataLoggers.h"

namespace Tovrask::Native
{

namespace
{

std::string OrNothing(const std::string& data) { return data.empty() ? "{}" : data; }

std::unique_ptr<IMetadataLogger>& Logger()
{
    static std::unique_ptr<IMetadataLogger> logger = NewAndroidMetadataLogger();
    return logger;
}

}

void TraceMetadata::UseLogger(std::unique_ptr<IMetadataLogger> logger) { Logger() = std::move(logger); }

void TraceMetadata::ReportBreadcrumb(const std::string& message, const std::string& data)
{
    Logger()->ReportBreadcrumb(message, OrNothing(data));
}

void TraceMetadata::ReportNonFatalError(const std::string& message, const std::string& data)
{
    Host::WriteLog(Host::LogKind::Warning, message + " : " + OrNothing(data));
    Logger()->ReportNonFatalError(message, OrNothing(data));
}

void TraceMetadata::AddMetadata(const std::string& key, const std::string& value) { AddMetadata("Tk", key, value); }

void TraceMetadata::AddMetadata(const std::string& section, const std::string& key, const std::string& value)
{
    Logger()->AddMetadata(section, key, value);
}

}
