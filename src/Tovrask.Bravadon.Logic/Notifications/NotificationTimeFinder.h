#pragma once

#include "Base/Time.h"

#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Returns the wanted time, or a later one at which a reminder does not annoy the player. That means by day on the
// player's clock, and at least three hours away from all scheduled reminders. One day in UTC has at most three
// reminders. All times are in UTC.
Base::DateTime FindValidFireTime(Base::DateTime fireTime, const std::vector<Base::DateTime>& scheduledTimes);

}
