#pragma once

#include "Base/Format.h"

// A log for developers. Nobody hears it until somebody registers.
namespace Tovrask::Native::NativeLogger
{

using INativeLogger = std::function<void(const std::string& line)>;

void Register(INativeLogger logger); // In place of the last one. At the start, before other threads log.
bool IsRegistered();
void Log(const std::string& line);

template<class First, class... Rest>
void Log(std::string_view pattern, const First& first, const Rest&... rest)
{
    if (IsRegistered())
        Log(Format(pattern, first, rest...));
}

}
