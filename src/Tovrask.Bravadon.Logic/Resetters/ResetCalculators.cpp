#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Base;

namespace
{

constexpr int ResetHour = 3;

// In almost all time zones, a game day begins between 13:15 UTC on the day before (Chatham Islands in summer) and 13:00
// UTC on the same day (Aleutian Islands in winter). This constant is the time from the earliest beginning to midnight.
// If the constant is added to the beginning of a game day, the result has the date of the game day.
// In a few other zones, the date is off by one day. These zones have no summer time, so the date is off all year, and
// two dates from the same zone can still be compared.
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
