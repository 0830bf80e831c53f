#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Base;

namespace
{

constexpr int ResetHour = 3;

// If this time is added to the beginning of a game day, the UTC date is the same in almost all time zones. In these
// time zones, the earliest game day begins at 13:15 UTC on the day before, in the summer of the Chatham Islands. The
// latest one begins at 13:00 UTC, in the winter of the Aleutian Islands. In a few other places, a game day begins even
// earlier or later. These places have no summer time, so their dates are always off by one day and can still be
// compared.
constexpr TimeSpan FromFirstBeginningToMidnight = TimeSpan::FromMinutes(10 * 60 + 45);

// Returns the local date of the game day.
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
