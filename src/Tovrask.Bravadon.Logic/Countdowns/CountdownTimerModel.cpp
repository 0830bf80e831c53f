#include "Tovrask.Bravadon.Logic/Countdowns/CountdownTimerModel.h"

#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

CountdownTimerModel CountdownTimerModel::ForTimeout(TimeSpan timeout)
{
    return {.EndTime = DateTime::UtcNow() + timeout, .UseNoTextTimerMmSs = true};
}

TimeSpan CountdownTimerModel::TimerTimeLeft() const
{
    return EndTime - (UseUtc ? DateTime::UtcNow() : DateTime::Now());
}

std::string CountdownTimerModel::Text() const
{
    const TimeSpan left = TimerTimeLeft();
    std::string text;
    if (UseShortTimerTexts)
        text = TimerTextGenerator::GetLocalizedShortTime(left, FormatString);
    else if (UseNoTextTimerMmSs)
        text = TimerTextGenerator::GetLocalizedMinSec(left);
    else
        text = TimerTextGenerator::GetLocalizedTime(left, FormatString);

    if (!LocalizationKey.empty())
    {
        std::vector<FormatArgument> values(CustomParams.begin(), CustomParams.end());
        values.emplace_back(text);
        text = Localizer::Instance().GetFilledText(LocalizationKey, values);
    }
    return TimerPrefix.empty() ? text : TimerPrefix + " " + text;
}

}
