#include "Base/FrameTime.h"

#include <algorithm>

namespace Base
{

namespace
{

std::chrono::steady_clock::time_point start; // long ago: between frames

}

void FrameTime::Begin() { start = std::chrono::steady_clock::now(); }

void FrameTime::End() { start = {}; }

std::chrono::nanoseconds FrameTime::Left()
{
    return std::max<std::chrono::nanoseconds>(limit - (std::chrono::steady_clock::now() - start), {});
}

Task<> FrameWithTimeFor(std::chrono::milliseconds work)
{
    if (FrameTime::Left() < work)
        co_await Delay(TimeSpan());
}

}
