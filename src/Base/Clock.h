#pragma once

#include "Base/Time.h"

namespace Base
{

// What stands behind DateTime::UtcNow. Until somebody tells the true time, it is the device's. From then on it goes on
// by itself, whatever the device is set to.
class Clock
{
public:
    static DateTime UtcNow();
    static void SetTrueTime(DateTime utcNow);

    // What the device shows. Its owner may have set it to any date, but it also measures across the moment at which the
    // true time is told.
    static DateTime DeviceUtcNow();

    // As DateTime::SetClock, but the time since the device was switched on, which nobody can set, may go its own way.
    static void Replace(std::function<DateTime()> deviceUtcNow, std::function<TimeSpan()> sinceBoot = {});
};

}
