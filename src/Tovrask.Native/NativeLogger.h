#pragma once

#include "Base/Format.h"

// A log for developers. Without a registered logger, all lines are dropped.
namespace Tovrask::Native::NativeLogger
{

using INativeLogger = std::function<void(const std::string& line)>;

void Register(INativeLogger logger); // Replaces the old logger. Call this at the start, before other threads log.
bool IsRegistered();
void Log(const std::string& line);

template<class First, class... Rest>
void Log(std::string_view pattern, const First& first, const Rest&... rest)
{
    if (IsRegistered())
        Log(Format(pattern, first, rest...));
}

}
