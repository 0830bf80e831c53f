#pragma once

#include <string_view>

namespace Host
{

// Detects low memory on desktops, which send no warning of their own.
class LowMemoryWatch
{
public:
    // Expects the text of /proc/meminfo. Returns true only once each time that memory runs low.
    bool HasRunLow(std::string_view memoryInfo);

private:
    bool isLow = false;
};

}
