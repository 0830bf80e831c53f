#pragma once

#include <memory>
#include <string>

namespace Tovrask::Native
{

// Receives everything that is reported through TraceMetadata. Any thread may call it.
class IMetadataLogger
{
public:
    virtual ~IMetadataLogger() = default;

    virtual void ReportBreadcrumb(const std::string& message, const std::string& metadata) = 0;
    virtual void ReportNonFatalError(const std::string& message, const std::string& metadata) = 0;
    virtual void AddMetadata(const std::string& section, const std::string& key, const std::string& value) = 0;
};

// All these loggers write to the NativeLogger. Only the Android logger also writes to the device's crash reporter.
std::unique_ptr<IMetadataLogger> NewAndroidMetadataLogger();
std::unique_ptr<IMetadataLogger> NewIosMetadataLogger();
std::unique_ptr<IMetadataLogger> NewDebugMetadataLogger();

}
