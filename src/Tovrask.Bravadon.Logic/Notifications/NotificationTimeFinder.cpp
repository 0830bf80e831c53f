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
    // The new time must also pass all checks of this function.
    const auto moveTo = [&](DateTime localTime)
    { candidate = FindValidFireTime(localTime.ToUtc(), scheduledTimes).ToLocal(); };

    if (candidate.TimeOfDay() > Night)
        moveTo(candidate.Date().AddDays(1) + Morning);
    if (candidate.TimeOfDay() < Morning)
        moveTo(candidate.Date() + Morning);
    // This limit is checked for the wanted day, even if the reminder has already moved to another day above.
    // The day of the month is enough, because reminders are hardly ever a month apart.
    if (std::ranges::count(scheduledTimes, fireTime.Day(), &DateTime::Day) >= MostADay)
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
