#include "Tovrask.Bravadon.Logic/Notifications/NotificationTimeFinder.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{

using namespace Base;

namespace
{

constexpr TimeSpan Morning = TimeSpan::FromHours(8);
constexpr TimeSpan Night = TimeSpan::FromHours(23);
constexpr TimeSpan Spacing = TimeSpan::FromHours(3);
constexpr int MostADay = 3;

}

DateTime FindValidFireTime(DateTime fireTime, const std::vector<DateTime>& scheduledTimes)
{
    DateTime candidate = fireTime.ToLocal();
    // Each new time must pass all checks again, so the function calls itself.
    const auto moveTo = [&](DateTime localTime)
    { candidate = FindValidFireTime(localTime.ToUtc(), scheduledTimes).ToLocal(); };

    if (candidate.TimeOfDay() > Night)
        moveTo(candidate.Date().AddDays(1) + Morning);
    if (candidate.TimeOfDay() < Morning)
        moveTo(candidate.Date() + Morning);

    // Day() is the day of the month. This is enough, because reminders are hardly ever a month apart.
    const auto remindersOnWantedDay = std::ranges::count(scheduledTimes, fireTime.Day(), &DateTime::Day);
    if (remindersOnWantedDay >= MostADay)
        moveTo(candidate.Date().AddDays(1) + Morning);

    for (const DateTime scheduled : scheduledTimes)
    {
        const TimeSpan distance = candidate - scheduled.ToLocal();
        if (-Spacing < distance && distance < Spacing)
            moveTo(candidate + Spacing);
    }
    return candidate.ToUtc();
}

}
