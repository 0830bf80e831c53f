#include "Base/Time.h"

#include "Base/Clock.h"
#include "Base/Errors.h"

#include <algorithm>
#include <charconv>
#include <chrono>
#include <cstdlib>
#include <ctime>

namespace Base
{

namespace
{

constexpr int64_t UnixEpochDays = 719'162;
constexpr int64_t UnixEpochTicks = UnixEpochDays * TimeSpan::TicksPerDay;
constexpr size_t DigitsOfFraction = 7; // A second has 10'000'000 ticks.

// ToBinary stores the kind in the upper two bits.
constexpr int KindShift = 62;
constexpr int64_t TicksMask = (int64_t(1) << KindShift) - 1;

constexpr const char* OutOfRange = "A date must be between the years 1 and 9999.";

const char* const MonthNames[] = {"January", "February", "March", "April", "May", "June", "July", "August", "September",
    "October", "November", "December"};
const char* const DayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

int64_t TicksOfDate(int year, int month, int day)
{
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
        std::chrono::day(static_cast<unsigned>(day))};
    if (year < 1 || year > 9999 || month < 1 || day < 1 || !date.ok())
        throw ArgumentOutOfRangeException("day", "There is no such date.");

    return (std::chrono::sys_days(date).time_since_epoch().count() + UnixEpochDays) * TimeSpan::TicksPerDay;
}

int64_t TicksOfTime(int hour, int minute, int second)
{
    if (hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59)
        throw ArgumentOutOfRangeException("hour", "There is no such time of day.");

    return TimeSpan(hour, minute, second).Ticks();
}

std::chrono::year_month_day CalendarOf(DateTime date)
{
    return std::chrono::sys_days(std::chrono::days(date.Ticks() / TimeSpan::TicksPerDay - UnixEpochDays));
}

std::time_t UnixSeconds(DateTime date)
{
    const int64_t ticks = date.Ticks() - UnixEpochTicks;
    const int64_t seconds = ticks / TimeSpan::TicksPerSecond;
    // The division rounds towards 0, but times before 1970 must be rounded down, too.
    return ticks % TimeSpan::TicksPerSecond < 0 ? seconds - 1 : seconds;
}

// How far the local clock is ahead of Utc.
TimeSpan OffsetAtUtc(DateTime utc)
{
    const std::time_t seconds = UnixSeconds(utc);
    std::tm local{};
    tzset(); // The device may be in another time zone now.
    if (localtime_r(&seconds, &local) == nullptr)
        return TimeSpan::Zero();

    return TimeSpan::FromTicks(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

// The result stays within the years 1 to 9999.
DateTime Shifted(DateTime date, TimeSpan offset, DateTimeKind kind)
{
    const int64_t ticks = date.Ticks() + offset.Ticks();
    return DateTime::FromTicks(std::clamp(ticks, int64_t(0), DateTime::MaxValue().Ticks()), kind);
}

// When the clock is set back, some local times occur twice, and the first one counts. When the clock is set forward
// from 3:00 to 4:00, the time 3:30 does not exist. It counts as half an hour after the change, so it means 4:30.
TimeSpan OffsetAtLocal(DateTime local)
{
    // The offsets one day before and after are the only possible ones, even if the clock is changed on this day.
    const TimeSpan before = OffsetAtUtc(Shifted(local, TimeSpan::FromDays(-1), DateTimeKind::Utc));
    const TimeSpan after = OffsetAtUtc(Shifted(local, TimeSpan::FromDays(1), DateTimeKind::Utc));
    const auto isRight = [&](TimeSpan offset)
    { return OffsetAtUtc(Shifted(local, -offset, DateTimeKind::Utc)) == offset; };
    if (isRight(before))
        return before;
    if (isRight(after))
        return after;
    return before; // The clock skips this time.
}

void AppendDigits(std::string& text, int64_t value, size_t width)
{
    const std::string digits = std::to_string(value);
    text.append(digits.size() < width ? width - digits.size() : 0, '0');
    text += digits;
}

void AppendOffset(std::string& text, TimeSpan offset)
{
    const int64_t minutes = std::abs(offset.Ticks() / TimeSpan::TicksPerMinute);
    text += offset < TimeSpan::Zero() ? '-' : '+';
    AppendDigits(text, minutes / 60, 2);
    text += ':';
    AppendDigits(text, minutes % 60, 2);
}

TimeSpan OffsetOf(DateTime date) { return date.Kind() == DateTimeKind::Utc ? TimeSpan::Zero() : OffsetAtLocal(date); }

void AppendKind(std::string& text, DateTime date)
{
    if (date.Kind() == DateTimeKind::Utc)
        text += 'Z';
    else if (date.Kind() == DateTimeKind::Local)
        AppendOffset(text, OffsetOf(date));
}

// Appends one part of a date, such as "MM". Returns false if the letter has no meaning.
bool AppendPart(std::string& text, DateTime date, char letter, size_t count)
{
    const auto digits = [&](int value) { AppendDigits(text, value, std::min(count, size_t(2))); };
    const auto name = [&](std::string_view whole) { text += count == 3 ? whole.substr(0, 3) : whole; };
    switch (letter)
    {
    case 'y':
        AppendDigits(text, count > 2 ? date.Year() : date.Year() % 100, count);
        return true;
    case 'M':
        if (count < 3)
            digits(date.Month());
        else
            name(MonthNames[date.Month() - 1]);
        return true;
    case 'd':
        if (count < 3)
            digits(date.Day());
        else
            name(DayNames[static_cast<int>(date.DayOfWeek())]);
        return true;
    case 'H':
        digits(date.Hour());
        return true;
    case 'h':
        digits((date.Hour() + 11) % 12 + 1); // 12 instead of 0
        return true;
    case 'm':
        digits(date.Minute());
        return true;
    case 's':
        digits(date.Second());
        return true;
    case 't':
        text += std::string_view(date.Hour() < 12 ? "AM" : "PM").substr(0, count);
        return true;
    case 'f':
    {
        std::string fraction;
        AppendDigits(fraction, date.Ticks() % TimeSpan::TicksPerSecond, DigitsOfFraction);
        text += fraction.substr(0, count);
        return true;
    }
    case 'K':
        AppendKind(text, date);
        return true;
    case 'z':
        AppendOffset(text, OffsetOf(date));
        return true;
    default:
        return false;
    }
}

// Some patterns of one letter stand for a longer pattern. All other patterns are returned unchanged.
std::string_view ExpandPattern(std::string_view pattern)
{
    if (pattern == "d")
        return "MM/dd/yyyy";
    if (pattern == "t")
        return "HH:mm";
    if (pattern == "G" || pattern.empty())
        return "MM/dd/yyyy HH:mm:ss";
    if (pattern == "O" || pattern == "o")
        return "yyyy-MM-dd'T'HH:mm:ss.fffffffK";
    return pattern;
}

// Removes a quoted text from the front of the pattern, and returns the text without its quotes.
std::string_view TakeQuotedText(std::string_view& pattern)
{
    const char quote = pattern.front();
    const size_t end = pattern.find(quote, 1);
    if (end == std::string_view::npos)
        throw FormatException("A quoted text in a date pattern has no end.");

    const std::string_view text = pattern.substr(1, end - 1);
    pattern.remove_prefix(end + 1);
    return text;
}

// Reads a date from the front of a text, piece by piece.
struct DateReader
{
    std::string_view text;

    bool TrySkip(char expected)
    {
        if (text.empty() || text.front() != expected)
            return false;
        text.remove_prefix(1);
        return true;
    }

    bool TryReadDigits(size_t width, int& value)
    {
        if (text.size() < width || text.substr(0, width).find_first_not_of("0123456789") != std::string_view::npos)
            return false;
        std::from_chars(text.data(), text.data() + width, value);
        text.remove_prefix(width);
        return true;
    }

    // Digits after the seventh are ignored, because they are smaller than a tick.
    bool TryReadFraction(int64_t& ticks)
    {
        const size_t width = std::min(text.find_first_not_of("0123456789"), text.size());
        if (width == 0)
            return false;

        int64_t unit = TimeSpan::TicksPerSecond;
        for (const char digit : text.substr(0, width))
        {
            unit /= 10;
            ticks += (digit - '0') * unit;
        }
        text.remove_prefix(width);
        return true;
    }
};

bool TryReadTime(DateReader& reader, int64_t& ticks)
{
    int hour = 0, minute = 0, second = 0;
    int64_t fraction = 0; // a part of a second, in ticks
    if (!reader.TryReadDigits(2, hour) || !reader.TrySkip(':') || !reader.TryReadDigits(2, minute))
        return false;
    if (reader.TrySkip(':') && !reader.TryReadDigits(2, second))
        return false;
    if (reader.TrySkip('.') && !reader.TryReadFraction(fraction))
        return false;
    if (hour > 23 || minute > 59 || second > 59)
        return false;

    ticks = TimeSpan(hour, minute, second).Ticks() + fraction;
    return true;
}

// Reads the days at the front of a TimeSpan's text, such as "12." in "12.23:59:59". A text without
// days is valid, too. So the function returns false only for invalid days.
bool TryReadDays(DateReader& reader, int& days)
{
    const size_t point = reader.text.find('.');
    const bool hasDays = point < reader.text.find(':'); // A later point begins the fraction of a second.
    if (!hasDays)
        return true;

    constexpr size_t MostDigits = 8; // The longest TimeSpan has 10'675'199 days.
    return point <= MostDigits && reader.TryReadDigits(point, days) && reader.TrySkip('.') &&
           days <= TimeSpan::MaxValue().Days();
}

bool TryReadZone(DateReader& reader, DateTimeKind& kind, TimeSpan& offset)
{
    if (reader.text.empty())
        return true; // Without a zone, the kind stays unspecified.

    kind = DateTimeKind::Utc; // The caller subtracts the offset, so the result is UTC for every zone.
    if (reader.TrySkip('Z'))
        return true;

    const bool isBehind = reader.TrySkip('-');
    int hours = 0, minutes = 0;
    if ((!isBehind && !reader.TrySkip('+')) || !reader.TryReadDigits(2, hours))
        return false;
    reader.TrySkip(':');          // The colon may be missing.
    constexpr int MostHours = 14; // No time zone differs more from UTC.
    if (!reader.TryReadDigits(2, minutes) || hours > MostHours || minutes > 59)
        return false;

    offset = isBehind ? -TimeSpan(hours, minutes, 0) : TimeSpan(hours, minutes, 0);
    return true;
}

}

std::string TimeSpan::ToText() const
{
    std::string text = ticks < 0 ? "-" : "";
    const int64_t days = std::abs(ticks / TicksPerDay);
    if (days != 0)
        text += std::to_string(days) + '.';
    const auto part = [this](int64_t unit, int64_t limit) { return std::abs(ticks / unit % limit); };
    AppendDigits(text, part(TicksPerHour, 24), 2);
    text += ':';
    AppendDigits(text, part(TicksPerMinute, 60), 2);
    text += ':';
    AppendDigits(text, part(TicksPerSecond, 60), 2);
    const int64_t fraction = part(/*unit=*/1, TicksPerSecond);
    if (fraction != 0)
    {
        text += '.';
        AppendDigits(text, fraction, DigitsOfFraction);
    }
    return text;
}

TimeSpan TimeSpan::FromText(std::string_view text)
{
    DateReader reader{text};
    const bool isNegative = reader.TrySkip('-');
    int days = 0;
    int64_t ticks = 0;
    if (!TryReadDays(reader, days) || !TryReadTime(reader, ticks) || !reader.text.empty())
        throw FormatException("'" + std::string(text) + "' is not a length of time.");

    ticks += days * TicksPerDay;
    return TimeSpan(isNegative ? -ticks : ticks);
}

DateTime::DateTime(int year, int month, int day, DateTimeKind kind) : DateTime(TicksOfDate(year, month, day), kind) {}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
    : DateTime(TicksOfDate(year, month, day) + TicksOfTime(hour, minute, second), kind)
{
}

DateTime DateTime::FromTicks(int64_t ticks, DateTimeKind kind)
{
    if (ticks < 0 || ticks > MaxTicks)
        throw ArgumentOutOfRangeException("ticks", OutOfRange);

    return DateTime(ticks, kind);
}

DateTime DateTime::FromUnixMilliseconds(int64_t milliseconds)
{
    // Checked before multiplying, because the product could overflow.
    const int64_t limit = MaxTicks / TimeSpan::TicksPerMillisecond;
    if (milliseconds < -limit || milliseconds > limit)
        throw ArgumentOutOfRangeException("milliseconds", OutOfRange);

    return FromTicks(UnixEpochTicks + milliseconds * TimeSpan::TicksPerMillisecond, DateTimeKind::Utc);
}

DateTime DateTime::UtcNow() { return Clock::UtcNow(); }

DateTime DateTime::Now() { return UtcNow().ToLocal(); }

void DateTime::SetClock(std::function<DateTime()> utcNow) { Clock::Replace(std::move(utcNow)); }

int64_t DateTime::UnixMilliseconds() const { return (ticks - UnixEpochTicks) / TimeSpan::TicksPerMillisecond; }

int DateTime::Year() const { return static_cast<int>(CalendarOf(*this).year()); }

int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).month())); }

int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).day())); }

DayOfWeek DateTime::DayOfWeek() const
{
    return static_cast<Base::DayOfWeek>((ticks / TimeSpan::TicksPerDay + 1) % 7); // Year 1 began on a Monday.
}

DateTime DateTime::ToLocal() const
{
    return kind == DateTimeKind::Local ? *this : Shifted(*this, OffsetAtUtc(*this), DateTimeKind::Local);
}

DateTime DateTime::ToUtc() const
{
    return kind == DateTimeKind::Utc ? *this : Shifted(*this, -OffsetAtLocal(*this), DateTimeKind::Utc);
}

DateTime DateTime::AddMonths(int count) const
{
    const int64_t months = int64_t(12) * Year() + Month() - 1 + count; // since January of the year 0
    const int year = static_cast<int>(months / 12);
    if (year < 1 || year > 9999)
        throw ArgumentOutOfRangeException("count", OutOfRange);

    const int month = static_cast<int>(months % 12) + 1;
    const std::chrono::day lastDay = (std::chrono::year(year) / month / std::chrono::last).day();
    const int day = std::min(Day(), static_cast<int>(static_cast<unsigned>(lastDay)));
    return DateTime(year, month, day, kind) + TimeOfDay();
}

std::string DateTime::ToText(std::string_view pattern) const
{
    pattern = ExpandPattern(pattern);
    std::string text;
    while (!pattern.empty())
    {
        const char letter = pattern.front();
        if (letter == '\'' || letter == '"')
        {
            text += TakeQuotedText(pattern);
        }
        else if (letter == '\\' && pattern.size() > 1)
        {
            text += pattern[1];
            pattern.remove_prefix(2);
        }
        else
        {
            const size_t count = std::min(pattern.find_first_not_of(letter), pattern.size());
            if (!AppendPart(text, *this, letter, count))
                text.append(count, letter); // Other characters, such as '/', are copied.
            pattern.remove_prefix(count);
        }
    }
    return text;
}

DateTime DateTime::FromText(std::string_view text)
{
    DateTime result;
    if (!TryFromText(text, result))
        throw FormatException("'" + std::string(text) + "' is not a date.");
    return result;
}

bool DateTime::TryFromText(std::string_view text, DateTime& result)
{
    DateReader reader{text};
    int year = 0, month = 0, day = 0;
    if (!reader.TryReadDigits(4, year) || !reader.TrySkip('-') || !reader.TryReadDigits(2, month) ||
        !reader.TrySkip('-') || !reader.TryReadDigits(2, day))
        return false;
    if (year < 1 || !(std::chrono::year(year) / month / day).ok())
        return false;

    int64_t ticksOfDay = 0;
    TimeSpan offset;
    DateTimeKind kind = DateTimeKind::Unspecified;
    const bool hasTime = reader.TrySkip('T') || reader.TrySkip(' ');
    if (hasTime && (!TryReadTime(reader, ticksOfDay) || !TryReadZone(reader, kind, offset)))
        return false;
    if (!reader.text.empty())
        return false;

    const int64_t ticks = TicksOfDate(year, month, day) + ticksOfDay - offset.Ticks();
    if (ticks < 0 || ticks > MaxTicks)
        return false;

    result = DateTime(ticks, kind);
    return true;
}

int64_t DateTime::ToBinary() const
{
    const DateTime stored = kind == DateTimeKind::Local ? ToUtc() : *this;
    return stored.ticks | static_cast<int64_t>(kind) << KindShift;
}

DateTime DateTime::FromBinary(int64_t binary)
{
    const auto kind = static_cast<DateTimeKind>(static_cast<uint64_t>(binary) >> KindShift);
    const int64_t ticks = binary & TicksMask;
    if (kind > DateTimeKind::Local)
        throw FormatException("The number is no date.");

    // Local dates are stored as UTC.
    return kind == DateTimeKind::Local ? FromTicks(ticks, DateTimeKind::Utc).ToLocal() : FromTicks(ticks, kind);
}

DateTime operator+(DateTime date, TimeSpan span)
{
    // Checked before adding, because the sum could overflow.
    if (span.Ticks() > DateTime::MaxTicks - date.ticks || span.Ticks() < -date.ticks)
        throw ArgumentOutOfRangeException("span", OutOfRange);

    return DateTime(date.ticks + span.Ticks(), date.kind);
}

DateTime operator-(DateTime date, TimeSpan span)
{
    if (span == TimeSpan::MinValue()) // -MinValue() would overflow.
        throw ArgumentOutOfRangeException("span", OutOfRange);

    return date + -span;
}

}
