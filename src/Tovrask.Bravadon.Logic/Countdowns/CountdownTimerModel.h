#pragma once

#include "Base/Time.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// When a countdown ends, and how the time that is left is written.
//   {.EndTime = offer.end, .LocalizationKey = "common.ends_in"}
struct CountdownTimerModel
{
    DateTime EndTime;
    bool UseUtc = true; // else the end is in the device's local time

    bool UseShortTimerTexts = false; // "3d" for "3d 4h"
    bool UseNoTextTimerMmSs = false; // "05:07"
    std::string FormatString = "{0}";
    std::string LocalizationKey;           // a text around the time, which is its last value
    std::vector<std::string> CustomParams; // the values before it
    std::string TimerPrefix;

    static CountdownTimerModel ForTimeout(TimeSpan timeout); // from now on, like a clock

    TimeSpan TimerTimeLeft() const; // Negative after the end.
    std::string Text() const;
};

}
