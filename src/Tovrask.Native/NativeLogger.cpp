#include "Tovrask.Native/NativeLogger.h"

namespace Tovrask::Native
{

namespace
{

NativeLogger::INativeLogger implementation;

}

void NativeLogger::Register(INativeLogger logger) { implementation = std::move(logger); }

bool NativeLogger::IsRegistered() { return implementation != nullptr; }

void NativeLogger::Log(const std::string& line)
{
    if (implementation)
        implementation(line);
}

}
