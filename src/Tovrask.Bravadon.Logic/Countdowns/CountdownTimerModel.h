#pragma once

#include "Base/Time.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// The end of a countdown, and how the remaining time is written.
//   {.EndTime = offer.end, .LocalizationKey = "common.ends_in"}
struct CountdownTimerModel
{
    DateTime EndTime;
    bool UseUtc = true; // if false, EndTime is in the device's local time

    bool UseShortTimerTexts = false; // "3d" instead of "3d 4h"
    bool UseNoTextTimerMmSs = false; // "05:07"
    std::string FormatString = "{0}";
    std::string LocalizationKey;           // a text with placeholders; the time fills the last one
    std::vector<std::string> CustomParams; // values for the placeholders before the time
    std::string TimerPrefix;

    static CountdownTimerModel ForTimeout(TimeSpan timeout); // starts now and looks like a clock: "05:07"

    TimeSpan TimerTimeLeft() const; // Negative after the end.
    std::string Text() const;
};

}
