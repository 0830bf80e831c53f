#include "Host.Qt/Timelines/Calm.h"

#include "Host/Platform.h"

#include <algorithm>

namespace Host
{

double Calm::Follow(const Frame& frame, bool isSeen)
{
    if (!isSeen)
        *this = {};
    secondsAlone = Platform::Current().input.IsTouched() ? 0 : secondsAlone + frame.unscaledDuration;
    const double step = frame.unscaledDuration / SecondsOfSlowing;
    speed = std::clamp(secondsAlone < SecondsOfLife ? speed + step : speed - step, 0.0, 1.0);
    return speed;
}

}
