#pragma once

#include <memory>
#include <string>

namespace Tovrask::Native
{
class IMetadataLogger;
}

// Information for crash reports in addition to the error itself. `data` is JSON, or empty.
namespace Tovrask::Native::TraceMetadata
{

// Call this only at the start, before other threads report anything. Without this call, everything goes to the device's
// crash reporter.
void UseLogger(std::unique_ptr<IMetadataLogger> logger);

// Records something that may help to explain a later error, such as a change of the screen.
void ReportBreadcrumb(const std::string& message, const std::string& data = {});

// Reports an invalid state that the game survives.
void ReportNonFatalError(const std::string& message, const std::string& data = {});

// Adds a value to all later reports.
void AddMetadata(const std::string& key, const std::string& value);
void AddMetadata(const std::string& section, const std::string& key, const std::string& value);

}
