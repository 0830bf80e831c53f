#pragma once

#include "Base/Time.h"

#include <optional>

namespace Tovrask::Bravadon::Logic
{

Base::DateTime GetNextWeekday(Base::DateTime date, Base::DayOfWeek day); // The date itself when it is such a day.

// Whether two beginnings of the game's day have the same date, each on the clock that it was calculated for. A clock
// that is set to another part of the world comes to the same date again.
bool IsSameGameDay(Base::DateTime beginning, Base::DateTime other);

// When the beginning of what runs lies over a day ahead, it was noted while the clock was wrong.
bool HasBegunAtWrongDate(std::optional<Base::DateTime> beginning);

}

// The game's day begins at 03:00 on the player's own clock, its week on Monday at that time. All results are Utc.
namespace Tovrask::Bravadon::Logic::DailyTimerResetCalculator
{

Base::DateTime GetNextResetTime();                        // After now.
Base::DateTime GetBeginningOfTheDay(Base::DateTime date); // At the date or before it.
Base::DateTime GetEndOfTheDay(Base::DateTime date);       // After it. Days have 23 to 25 hours.

}

namespace Tovrask::Bravadon::Logic::WeeklyTimerResetCalculator
{

Base::DateTime GetNextResetTime(Base::DateTime localNow);

}
