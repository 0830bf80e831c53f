#include "Tovrask.ProfilerStats/ProfilerStat.h"

#include "Base/Format.h"
#include "Host/Log.h"
#include "Host/Platform.h"
#include "Tovrask.ProfilerStats/NumberStringPool.h"

#include <limits>

namespace Tovrask::ProfilerStats
{

void ProfilerStat::OnEnabled()
{
    recorder.emplace(static_cast<ProfilerStatCategory>(category), statName.toStdString(), capacity);
    currentFrame = 0;
    currentStatSum = totalSum = totalRecordedFrames = 0;
    recordedMaximum = std::numeric_limits<double>::lowest();
    recordedMinimum = std::numeric_limits<double>::max();
    if (minMaxGroup)
        minMaxGroup->SetActive(showMinMaxValues);
    frames = Host::Platform::Current().frames.During(Host::FrameStage::Updaters).Subscribe(this, &ProfilerStat::Step);
}

void ProfilerStat::OnDisabled()
{
    frames.End();
    recorder.reset();
}

void ProfilerStat::Step(const Host::Frame& frame)
{
    recorder->Record(frame);
    AddFrame(capacity < 2 ? recorder->LastValue() : recorder->Average());
}

// Returns the number that the line shows for the counter's value.
double ProfilerStat::GetModifiedValue(double raw) const
{
    const double denominated = raw / valueDenominator;
    if (valueNominator == NoNominator)
        return denominated;
    return denominated == 0 ? 0 : valueNominator / denominated;
}

void ProfilerStat::AddFrame(double raw)
{
    const double value = GetModifiedValue(raw);
    ++currentFrame;
    ++totalRecordedFrames;
    totalSum += value;
    currentStatSum += value;
    if (currentFrame < averagePerFrameCount)
        return;

    RefreshLabels(value);
    currentStatSum = 0;
    currentFrame = 0;
}

// The minimum and maximum only include the frames in which the labels are refreshed.
void ProfilerStat::RefreshLabels(double value)
{
    recordedMaximum = std::max(recordedMaximum, value);
    recordedMinimum = std::min(recordedMinimum, value);
    const bool isSinceActivation = averagePerFrameCount == SinceActivation;
    Show(*valueLabel, isSinceActivation ? totalSum / totalRecordedFrames : currentStatSum / averagePerFrameCount);
    if (minLabelValue)
        Show(*minLabelValue, recordedMinimum);
    if (maxLabelValue)
        Show(*maxLabelValue, recordedMaximum);
}

void ProfilerStat::Show(Host::TextComponent& label, double value) const
{
    label.SetText(GetText(value));
    label.SetColor(GetLimitationColor(value));
}

std::string ProfilerStat::GetText(double value) const
{
    if (useNumberPool)
    {
        if (value >= 0 && value <= LargestPooledNumber)
            return GetNumberText(static_cast<float>(value));

        Host::WriteLog(Host::LogKind::Warning, Format("Value not in pool: {0}, name: {1}", value, Name()));
    }
    return FormatAll(Culture::Current(), hasDecimalPlaces ? "{0:N2}" : "{0:N0}", {value});
}

QColor ProfilerStat::GetLimitationColor(double number) const
{
    const auto style = std::ranges::find_if(
        limitationStyles, [=](const ProfilerStatStyle* band) { return band->min <= number && number < band->max; });
    return style == limitationStyles.end() ? defaultColor : (*style)->color;
}

}
