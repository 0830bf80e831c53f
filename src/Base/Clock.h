#pragma once

#include "Base/Time.h"

namespace Base
{

// The clock behind DateTime::UtcNow. It shows the device's time until SetTrueTime is called. After that, changes of the
// device's time do not affect it.
class Clock
{
public:
    static DateTime UtcNow();
    static void SetTrueTime(DateTime utcNow);

    // The time that the device shows. The device's owner may have set it to any date. Unlike UtcNow, it does not jump
    // when SetTrueTime is called. So it can measure a duration even if SetTrueTime is called meanwhile.
    static DateTime DeviceUtcNow();

    // Replaces the device's time, like DateTime::SetClock. `sinceBoot` replaces the time since the device was switched
    // on, which users cannot change. Without `sinceBoot`, that time follows `deviceUtcNow`.
    static void Replace(std::function<DateTime()> deviceUtcNow, std::function<TimeSpan()> sinceBoot = {});
};

}
