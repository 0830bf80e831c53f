#pragma once

#include "Base/Time.h"

#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Returns the wanted time, or a later one at which a reminder does not annoy the player. The returned time is never at
// night in the player's time zone, and at least three hours away from all scheduled reminders. One day in UTC has at
// most three reminders. All times are in UTC.
Base::DateTime FindValidFireTime(Base::DateTime fireTime, const std::vector<Base::DateTime>& scheduledTimes);

}
