#include "Tovrask.Bravadon.Logic/Countdowns/TimerTextGenerator.h"

#include "Tovrask.Localization/Localizer.h"

#include <algorithm>

namespace Tovrask::Bravadon::Logic
{

namespace
{

using enum TimeFormat;

struct DefaultFormats
{
    TimeSpan from;
    TimeFormat longFormat;
    TimeFormat shortFormat;
    TimeFormat longSpanFormat;
};

constexpr DefaultFormats Defaults[] = {
    {TimeSpan::FromDays(365), DaysHours, Day, Year},
    {TimeSpan::FromDays(30), DaysHours, Day, Month},
    {TimeSpan::FromDays(7), DaysHours, Day, Week},
    {TimeSpan::FromDays(1), DaysHours, Day, Day},
    {TimeSpan::FromHours(1), HoursMinutes, Hour, Hour},
    {TimeSpan::FromMinutes(1), MinutesSeconds, Minute, Minute},
    {TimeSpan::MinValue(), Second, Second, Minute},
};

const DefaultFormats& DefaultsFor(TimeSpan span)
{
    return *std::ranges::find_if(Defaults, [=](const DefaultFormats& row) { return span >= row.from; });
}

// Keeps a number and its unit in the same line, as in "3 Std".
std::string WithNoBreakSpaces(std::string piece)
{
    constexpr const char* NoBreak = "\u00A0";
    for (size_t gap = piece.find(' '); gap != piece.npos; gap = piece.find(' ', gap))
        piece.replace(gap, 1, NoBreak);
    return piece;
}

// Joins two texts in the reading direction of the language. Arabic is written from right to left.
std::string JoinInReadingOrder(const std::string& first, const std::string& second)
{
    if (first.empty() || second.empty())
        return first + second;
    return Localizer::Instance().Language() == "ar" ? second + " " + first : first + " " + second;
}

std::string InsertTime(std::string_view format, TimeSpan span, TimeFormat units)
{
    const std::string time = TimerTextGenerator::GetLocalizedTime(span, units);
    const FormatArgument values[] = {time};
    return Tovrask::Localization::FormatText(format, values);
}

}

std::string TimerTextGenerator::GetLocalizedTime(TimeSpan span, TimeFormat units)
{
    span = std::max(span, TimeSpan::Zero());
    const auto has = [=](TimeFormat unit) { return (static_cast<int>(units) & static_cast<int>(unit)) != 0; };
    // If the text also contains days, only the remaining hours are counted, as in "3d 4h". The same applies to minutes
    // and seconds. Years, months and weeks always stand alone.
    const int64_t months = span.Days() / 30;
    const std::tuple<TimeFormat, const char*, int64_t> pieces[] = {
        {Year, "time_format.year", span.Days() / 365},
        {Month, months == 1 ? "time_format.month" : "time_format.months", months},
        {Week, "time_format.week", span.Days() / 7},
        {Day, "time_format.day", span.Days()},
        {Hour, "time_format.hour", has(Day) ? span.Hours() : span.Ticks() / TimeSpan::TicksPerHour},
        {Minute, "time_format.minute", has(Hour) ? span.Minutes() : span.Ticks() / TimeSpan::TicksPerMinute},
        {Second, "time_format.second", has(Minute) ? span.Seconds() : span.Ticks() / TimeSpan::TicksPerSecond},
    };

    std::string text;
    for (const auto& [unit, key, count] : pieces)
        if (has(unit))
            text = JoinInReadingOrder(text, WithNoBreakSpaces(Localizer::Instance().GetText(key, count)));
    return text;
}

std::string TimerTextGenerator::GetLocalizedTime(TimeSpan span, std::string_view format)
{
    return InsertTime(format, span, DefaultLongTimeFormat(span));
}

std::string TimerTextGenerator::GetLocalizedShortTime(TimeSpan span, std::string_view format)
{
    return InsertTime(format, span, DefaultShortTimeFormat(span));
}

std::string TimerTextGenerator::GetLocalizedShortTimeFormatLongSpan(TimeSpan span, std::string_view format)
{
    return InsertTime(format, span, DefaultShortTimeFormatLongSpan(span));
}

std::string TimerTextGenerator::GetLocalizedMinSec(TimeSpan span)
{
    span = std::max(span, TimeSpan::Zero());
    return Format("{0:D2}:{1:D2}", span.Minutes(), span.Seconds());
}

TimeFormat TimerTextGenerator::DefaultLongTimeFormat(TimeSpan span) { return DefaultsFor(span).longFormat; }

TimeFormat TimerTextGenerator::DefaultShortTimeFormat(TimeSpan span) { return DefaultsFor(span).shortFormat; }

TimeFormat TimerTextGenerator::DefaultShortTimeFormatLongSpan(TimeSpan span)
{
    return DefaultsFor(span).longSpanFormat;
}

}
