#pragma once

#include <string>
#include <vector>

// The switches of a developer's log. This build keeps no such log: its diagnostics go through Log.h.
namespace Host::Trace
{

inline bool Enabled = true;
inline bool EnabledWarning = true;
inline bool EnabledError = true;

inline std::vector<std::string> GetLogFilePaths() { return {}; } // log files for messages to the support team

}
