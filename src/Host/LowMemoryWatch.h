#pragma once

#include <string_view>

namespace Host
{

// A desktop sends no warning of its own.
class LowMemoryWatch
{
public:
    // Takes the text of /proc/meminfo. True once for each time that memory runs low.
    bool HasRunLow(std::string_view memoryInfo);

private:
    bool isLow = false;
};

}
