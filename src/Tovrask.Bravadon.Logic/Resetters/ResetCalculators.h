#pragma once

#include "Base/Time.h"

#include <optional>

namespace Tovrask::Bravadon::Logic
{

Base::DateTime GetNextWeekday(Base::DateTime date, Base::DayOfWeek day); // the date itself if it is that weekday

// Takes the beginnings of two game days, and returns whether both days have the same date. The beginnings may come from
// different time zones: if the player travels, the same date may begin again.
bool IsSameGameDay(Base::DateTime beginning, Base::DateTime other);

// Returns true if the saved beginning lies more than a day in the future. In that case, it was saved while the clock
// was wrong.
bool HasBegunAtWrongDate(std::optional<Base::DateTime> beginning);

}

// A game day begins at 03:00 on the player's clock, and a game week on Monday at 03:00. All results are in UTC.
namespace Tovrask::Bravadon::Logic::DailyTimerResetCalculator
{

Base::DateTime GetNextResetTime();
Base::DateTime GetBeginningOfTheDay(Base::DateTime date); // at or before the given date
Base::DateTime GetEndOfTheDay(Base::DateTime date);       // after the given date; days have 23 to 25 hours

}

namespace Tovrask::Bravadon::Logic::WeeklyTimerResetCalculator
{

Base::DateTime GetNextResetTime(Base::DateTime localNow);

}
