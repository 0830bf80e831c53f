#pragma once

#include "Base/Time.h"

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// The units that a time is written in.
enum class TimeFormat
{
    None = 0,
    Second = 1,
    Minute = 2,
    Hour = 4,
    Day = 8,
    Week = 16,
    Month = 32,
    Year = 64,
    MinutesSeconds = Minute | Second,
    HoursMinutes = Hour | Minute,
    HoursMinutesSeconds = Hour | Minute | Second,
    DaysHours = Day | Hour,
    DaysHoursMinutes = Day | Hour | Minute,
    DaysHoursMinutesSeconds = Day | Hour | Minute | Second,
};

// Writes spans of time in the player's language. Numbers are rounded down, and a negative span counts as zero.
struct TimerTextGenerator
{
    static std::string GetLocalizedTime(TimeSpan span, TimeFormat units);

    // The time takes the place of "{0}" in the format.
    static std::string GetLocalizedTime(TimeSpan span, std::string_view format = "{0}");                    // "3d 4h"
    static std::string GetLocalizedShortTime(TimeSpan span, std::string_view format = "{0}");               // "10d"
    static std::string GetLocalizedShortTimeFormatLongSpan(TimeSpan span, std::string_view format = "{0}"); // "1w"

    static std::string GetLocalizedMinSec(TimeSpan span); // "05:07", without the hours

    static TimeFormat DefaultLongTimeFormat(TimeSpan span);
    static TimeFormat DefaultShortTimeFormat(TimeSpan span);
    static TimeFormat DefaultShortTimeFormatLongSpan(TimeSpan span);
};

}
