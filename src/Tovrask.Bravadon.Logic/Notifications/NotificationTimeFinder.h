#pragma once

#include "Base/Time.h"

#include <vector>

namespace Tovrask::Bravadon::Logic
{

// The wanted time, or a later one at which a reminder does not annoy: by day on the player's clock, three hours from
// those that are scheduled, and at most three in one day of Utc. All times are Utc.
Base::DateTime FindValidFireTime(Base::DateTime fireTime, const std::vector<Base::DateTime>& scheduledTimes);

}
