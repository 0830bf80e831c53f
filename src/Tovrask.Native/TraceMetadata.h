#pragma once

#include <memory>
#include <string>

namespace Tovrask::Native
{
class IMetadataLogger;
}

// What a crash report should tell besides the error. Data is JSON; empty for none.
namespace Tovrask::Native::TraceMetadata
{

// At the start, before other threads report. Without this call the device's crash reporter is told.
void UseLogger(std::unique_ptr<IMetadataLogger> logger);

// Something that happened on the way, such as a change of the screen.
void ReportBreadcrumb(const std::string& message, const std::string& data = {});

// A state that must not be, but that the game survives.
void ReportNonFatalError(const std::string& message, const std::string& data = {});

// A value that all later reports carry.
void AddMetadata(const std::string& key, const std::string& value);
void AddMetadata(const std::string& section, const std::string& key, const std::string& value);

}
