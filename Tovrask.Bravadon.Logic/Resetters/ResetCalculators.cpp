#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Base;

namespace
{
constexpr int ResetHour = 3;

// The local date that a game day is named after.
DateTime GameDayOf(DateTime localTime) { return localTime.AddHours(-ResetHour).Date(); }

DateTime StartOf(DateTime gameDay) { return gameDay.AddHours(ResetHour).ToUtc(); }
}

DateTime DailyTimerResetCalculator::GetNextResetTime() { return StartOf(GameDayOf(DateTime::Now()).AddDays(1)); }

DateTime DailyTimerResetCalculator::GetBeginningOfTheDay(DateTime date) { return StartOf(GameDayOf(date.ToLocal())); }

DateTime WeeklyTimerResetCalculator::GetNextResetTime(DateTime localNow)
{
    const DateTime today = GameDayOf(localNow);
    const int daysSinceMonday = (static_cast<int>(today.DayOfWeek()) + 6) % 7;
    return StartOf(today.AddDays(7 - daysSinceMonday));
}
}
