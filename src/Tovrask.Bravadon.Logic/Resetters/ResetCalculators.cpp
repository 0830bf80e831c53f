#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Base;

namespace
{

constexpr int ResetHour = 3;

// Until then it is the same date everywhere. The day begins first in the Chatham Islands' summer, at 13:15 UTC of the
// date before, and last in the Aleutians' winter, at 13:00 UTC. Where it begins still earlier or later, the clock is
// never changed, and all dates are off by one.
constexpr TimeSpan FromFirstBeginningToMidnight = TimeSpan::FromMinutes(10 * 60 + 45);

// The local date that a game day is named after.
DateTime GameDayOf(DateTime localTime) { return localTime.AddHours(-ResetHour).Date(); }

DateTime StartOf(DateTime gameDay) { return gameDay.AddHours(ResetHour).ToUtc(); }

}

DateTime GetNextWeekday(DateTime date, DayOfWeek day)
{
    return date.AddDays((static_cast<int>(day) - static_cast<int>(date.DayOfWeek()) + 7) % 7);
}

bool IsSameGameDay(DateTime beginning, DateTime other)
{
    return (beginning + FromFirstBeginningToMidnight).Date() == (other + FromFirstBeginningToMidnight).Date();
}

bool HasBegunAtWrongDate(std::optional<DateTime> beginning)
{
    return beginning && *beginning > DateTime::UtcNow().AddDays(1); // A battle pass may begin later today.
}

DateTime DailyTimerResetCalculator::GetNextResetTime() { return GetEndOfTheDay(DateTime::UtcNow()); }

DateTime DailyTimerResetCalculator::GetBeginningOfTheDay(DateTime date) { return StartOf(GameDayOf(date.ToLocal())); }

DateTime DailyTimerResetCalculator::GetEndOfTheDay(DateTime date)
{
    return StartOf(GameDayOf(date.ToLocal()).AddDays(1));
}

DateTime WeeklyTimerResetCalculator::GetNextResetTime(DateTime localNow)
{
    return StartOf(GetNextWeekday(GameDayOf(localNow).AddDays(1), DayOfWeek::Monday));
}

}
