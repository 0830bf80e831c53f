#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace Base
{

// A length of time in ticks of 100 nanoseconds.
class TimeSpan
{
public:
    static constexpr int64_t TicksPerMillisecond = 10'000;
    static constexpr int64_t TicksPerSecond = 1'000 * TicksPerMillisecond;
    static constexpr int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr TimeSpan(int hours, int minutes, int seconds)
        : ticks(hours * TicksPerHour + minutes * TicksPerMinute + seconds * TicksPerSecond)
    {
    }

    static constexpr TimeSpan FromTicks(int64_t ticks) { return TimeSpan(ticks); }
    static constexpr TimeSpan FromMilliseconds(double count) { return FromUnits(count, TicksPerMillisecond); }
    static constexpr TimeSpan FromSeconds(double count) { return FromUnits(count, TicksPerSecond); }
    static constexpr TimeSpan FromMinutes(double count) { return FromUnits(count, TicksPerMinute); }
    static constexpr TimeSpan FromHours(double count) { return FromUnits(count, TicksPerHour); }
    static constexpr TimeSpan FromDays(double count) { return FromUnits(count, TicksPerDay); }

    static constexpr TimeSpan Zero() { return TimeSpan(); }
    static constexpr TimeSpan MinValue() { return TimeSpan(INT64_MIN); }
    static constexpr TimeSpan MaxValue() { return TimeSpan(INT64_MAX); }

    constexpr int64_t Ticks() const { return ticks; }

    // The whole length in one unit, with its fraction.
    constexpr double TotalMilliseconds() const { return Total(TicksPerMillisecond); }
    constexpr double TotalSeconds() const { return Total(TicksPerSecond); }
    constexpr double TotalHours() const { return Total(TicksPerHour); }
    constexpr double TotalDays() const { return Total(TicksPerDay); }

    // The parts that a clock would show: 1.5 hours are 1 hour and 30 minutes.
    constexpr int Seconds() const { return static_cast<int>(ticks / TicksPerSecond % 60); }
    constexpr int Minutes() const { return static_cast<int>(ticks / TicksPerMinute % 60); }
    constexpr int Hours() const { return static_cast<int>(ticks / TicksPerHour % 24); }
    constexpr int Days() const { return static_cast<int>(ticks / TicksPerDay); }

    // "1.02:03:04.5000000" for days, hours, minutes, seconds and ticks; days and ticks only where they are not 0.
    std::string ToText() const;
    static TimeSpan FromText(std::string_view text);

    friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return TimeSpan(a.ticks + b.ticks); }
    friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return TimeSpan(a.ticks - b.ticks); }
    friend constexpr TimeSpan operator-(TimeSpan a) { return TimeSpan(-a.ticks); }
    friend constexpr TimeSpan operator*(TimeSpan a, double factor) { return FromUnits(factor, a.ticks); }
    friend constexpr TimeSpan operator/(TimeSpan a, double divisor) { return FromUnits(1 / divisor, a.ticks); }
    friend constexpr double operator/(TimeSpan a, TimeSpan b)
    {
        return static_cast<double>(a.ticks) / static_cast<double>(b.ticks);
    }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;

private:
    constexpr explicit TimeSpan(int64_t ticks) : ticks(ticks) {}

    // Rounds to the nearest tick. Values that do not fit become MinValue or MaxValue. Not-a-number becomes zero.
    static constexpr TimeSpan FromUnits(double count, int64_t ticksPerUnit)
    {
        const double exact = count * static_cast<double>(ticksPerUnit);
        if (exact != exact)
            return Zero();
        if (exact >= 9223372036854775807.0)
            return MaxValue();
        if (exact <= -9223372036854775808.0)
            return MinValue();

        // A very large double has no fraction, so it is not rounded.
        const int64_t whole = static_cast<int64_t>(exact);
        const double fraction = exact - static_cast<double>(whole);
        return TimeSpan(whole + (fraction >= 0.5 ? 1 : fraction <= -0.5 ? -1 : 0));
    }

    constexpr double Total(int64_t ticksPerUnit) const
    {
        return static_cast<double>(ticks) / static_cast<double>(ticksPerUnit);
    }

    int64_t ticks = 0;
};

enum class DateTimeKind : uint8_t
{
    Unspecified,
    Utc,
    Local,
};

// Sunday is 0.
enum class DayOfWeek
{
    Sunday,
    Monday,
    Tuesday,
    Wednesday,
    Thursday,
    Friday,
    Saturday,
};

// A date and time from year 1 to year 9999, in ticks of 100 nanoseconds. Its kind says whether the time is local, Utc
// or unspecified. Comparing and subtracting ignore the kind.
class DateTime
{
public:
    constexpr DateTime() = default; // The smallest date: midnight of 1 January of year 1.
    DateTime(int year, int month, int day, DateTimeKind kind = DateTimeKind::Unspecified);
    DateTime(
        int year, int month, int day, int hour, int minute, int second, DateTimeKind kind = DateTimeKind::Unspecified);

    static DateTime FromTicks(int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified);
    static DateTime FromUnixMilliseconds(int64_t milliseconds); // Utc
    static constexpr DateTime MinValue() { return DateTime(); }
    static constexpr DateTime MaxValue() { return DateTime(MaxTicks, DateTimeKind::Unspecified); }

    static DateTime UtcNow();
    static DateTime Now(); // Local
    static DateTime Today() { return Now().Date(); }

    // Replaces the clock of UtcNow and Now. An empty function restores the system's clock. Main thread only.
    static void SetClock(std::function<DateTime()> utcNow);

    constexpr int64_t Ticks() const { return ticks; }
    constexpr DateTimeKind Kind() const { return kind; }
    int64_t UnixMilliseconds() const; // calculated as if the time were Utc, whatever its kind

    int Year() const;
    int Month() const;
    int Day() const;
    Base::DayOfWeek DayOfWeek() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan::FromTicks(ticks % TimeSpan::TicksPerDay); }
    constexpr DateTime Date() const { return DateTime(ticks - ticks % TimeSpan::TicksPerDay, kind); }

    // ToLocal treats an unspecified date as Utc. ToUtc treats it as local.
    DateTime ToLocal() const;
    DateTime ToUtc() const;
    constexpr DateTime WithKind(DateTimeKind newKind) const { return DateTime(ticks, newKind); }

    // If the month does not have this day, the result is the last day of the month.
    DateTime AddMonths(int count) const;
    DateTime AddDays(double count) const { return *this + TimeSpan::FromDays(count); }
    DateTime AddHours(double count) const { return *this + TimeSpan::FromHours(count); }
    DateTime AddMinutes(double count) const { return *this + TimeSpan::FromMinutes(count); }
    DateTime AddSeconds(double count) const { return *this + TimeSpan::FromSeconds(count); }
    DateTime AddMilliseconds(double count) const { return *this + TimeSpan::FromMilliseconds(count); }

    // Patterns are made of yyyy yy MMMM MMM MM M dddd ddd dd d HH H hh h mm m ss s f..fffffff tt K zzz, 'quoted text'
    // and \x for a single letter. Four patterns have a special meaning: "d" is the date, "t" the time, "G" both with
    // seconds, and "O" everything, including the ticks and the kind.
    std::string ToText(std::string_view pattern = "G") const;

    // Reads "2024-02-29" and "2024-02-29T13:05:00", also with a fraction of seconds and with "Z" or "+01:00" at the
    // end. A date with an offset is converted to Utc.
    static DateTime FromText(std::string_view text);
    static bool TryFromText(std::string_view text, DateTime& result);

    // Ticks and kind in one number, for storage. A local date is stored as Utc.
    int64_t ToBinary() const;
    static DateTime FromBinary(int64_t binary);

    friend DateTime operator+(DateTime date, TimeSpan span); // Throws outside the years 1 to 9999.
    friend DateTime operator-(DateTime date, TimeSpan span);
    friend constexpr TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan::FromTicks(a.ticks - b.ticks); }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    friend constexpr bool operator==(DateTime a, DateTime b) { return a.ticks == b.ticks; }
    friend constexpr auto operator<=>(DateTime a, DateTime b) { return a.ticks <=> b.ticks; }

private:
    static constexpr int64_t MaxTicks = 3'652'059 * TimeSpan::TicksPerDay - 1;

    constexpr DateTime(int64_t ticks, DateTimeKind kind) : ticks(ticks), kind(kind) {}

    int64_t ticks = 0;
    DateTimeKind kind = DateTimeKind::Unspecified;
};

}
