#pragma once

#include "Base/Time.h"

namespace Tovrask::Bravadon::Logic
{
Base::DateTime GetNextWeekday(Base::DateTime date, Base::DayOfWeek day); // The date itself when it is such a day.
}

// The game's day begins at 03:00 on the player's own clock, its week on Monday at that time. All results are Utc.
namespace Tovrask::Bravadon::Logic::DailyTimerResetCalculator
{
Base::DateTime GetNextResetTime();                        // After now.
Base::DateTime GetBeginningOfTheDay(Base::DateTime date); // At the date or before it.
}

namespace Tovrask::Bravadon::Logic::WeeklyTimerResetCalculator
{
Base::DateTime GetNextResetTime(Base::DateTime localNow);
}
