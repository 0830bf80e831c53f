#include "Base/Time.h"

#include "Base/Clock.h"
#include "Base/Errors.h"
#include "Base/TestTimeZone.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>
#include <tuple>

using namespace Base;

TEST(Time, WritesDatesByPatterns)
{
    const std::tuple<const char*, DateTime, const char*, const char*> cases[] = {
        {"leap day", DateTime(2024, 2, 29), "yyyy-MM-dd", "2024-02-29"},
        {"smallest date", DateTime::MinValue(), "G", "01/01/0001 00:00:00"},
        {"largest date", DateTime::MaxValue(), "O", "9999-12-31T23:59:59.9999999"},
        {"the kind: Z for UTC", DateTime(1969, 12, 31, 23, 59, 58, DateTimeKind::Utc), "yyyy-MM-ddTHH:mm:ssK",
            "1969-12-31T23:59:58Z"},
        {"the 12-hour clock and names", DateTime(2024, 2, 29, 0, 5, 0), "h:mm tt, hh, dddd d. MMM yy",
            "12:05 AM, 12, Thursday 29. Feb 24"},
        {"quoted letters", DateTime(2024, 2, 29), "'day' d \\d", "day 29 d"},
        {"parts of a second", DateTime(2024, 2, 29) + TimeSpan::FromMilliseconds(50), "ss.fff", "00.050"},
    };
    for (const auto& [name, date, pattern, expected] : cases)
        EXPECT_EQ(date.ToText(pattern), expected) << name;
}

TEST(Time, ReadsDates)
{
    EXPECT_EQ(DateTime::FromText("2024-02-29T13:05:00.5+01:30"),
        DateTime(2024, 2, 29, 11, 35, 0) + TimeSpan::FromSeconds(0.5))
        << "The offset is subtracted, so that the result is in UTC.";
    EXPECT_EQ(DateTime::FromText("2024-02-29T13:05:00Z").Kind(), DateTimeKind::Utc);
}

TEST(Time, RejectsTextsThatAreNoDate)
{
    const std::pair<const char*, const char*> wrongTexts[] = {
        {"", "no date"},
        {"2023-02-29", "a day that does not exist"},
        {"2024-2-29", "a month with a single digit"},
        {"2024-02-29T25:00", "an hour that does not exist"},
        {"2024-02-29 12:00:00 x", "more text after the time"},
        {"0001-01-01T00:00+01:00", "before the year 1 in UTC"},
    };
    for (const auto& [text, fault] : wrongTexts)
        EXPECT_THROW(DateTime::FromText(text), FormatException) << fault;
}

TEST(Time, CountsUnixTimeOnBothSidesOf1970)
{
    constexpr int64_t YearOne = -62'135'596'800'000;
    EXPECT_EQ(DateTime::FromUnixMilliseconds(-1).ToText("O"), "1969-12-31T23:59:59.9990000Z");
    EXPECT_EQ((DateTime::FromUnixMilliseconds(0) - TimeSpan::FromTicks(1)).UnixMilliseconds(), 0)
        << "The time since 1970 is rounded toward zero.";
    EXPECT_EQ(DateTime::MinValue().UnixMilliseconds(), YearOne);
    EXPECT_EQ(DateTime::FromUnixMilliseconds(YearOne), DateTime::MinValue());
}

TEST(Time, AddMonthsEndsAtTheLastDayOfAShorterMonth)
{
    EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(1), DateTime(2024, 2, 29));
    EXPECT_EQ(DateTime(2024, 1, 31).AddMonths(-2), DateTime(2023, 11, 30));
}

TEST(Time, ThrowsForDatesOutsideTheCalendar)
{
    EXPECT_THROW(DateTime::MinValue() - TimeSpan::FromTicks(1), ArgumentOutOfRangeException);
    EXPECT_THROW(DateTime::MaxValue() + TimeSpan::MaxValue(), ArgumentOutOfRangeException);
    EXPECT_THROW(DateTime::FromUnixMilliseconds(INT64_MAX), ArgumentOutOfRangeException);
    EXPECT_THROW(DateTime(2023, 2, 29), ArgumentOutOfRangeException);
}

TEST(Time, ConvertsLocalTimeInWinterAndSummer)
{
    const TestTimeZone berlin("CET-1CEST,M3.5.0,M10.5.0/3"); // one hour ahead of UTC in winter, two in summer
    EXPECT_EQ(DateTime(2024, 1, 1, 12, 0, 0, DateTimeKind::Utc).ToLocal().ToText("HH:mmK"), "13:00+01:00");
    EXPECT_EQ(DateTime(2024, 7, 1, 12, 0, 0, DateTimeKind::Local).ToUtc().ToText("HH:mmK"), "10:00Z");
}

TEST(Time, ConvertedTimesStayInsideTheCalendar)
{
    const TestTimeZone berlin("CET-1CEST,M3.5.0,M10.5.0/3"); // always ahead of UTC
    EXPECT_EQ(DateTime::MinValue().ToUtc(), DateTime::MinValue()) << "There is no earlier date.";
    EXPECT_EQ(DateTime::MaxValue().ToLocal(), DateTime::MaxValue()) << "There is no later date.";
}

// In Helsinki, 3:00 is skipped in March and comes twice in October. The game's day begins at this time.
TEST(Time, ConvertsLocalTimesThatAreSkippedOrComeTwice)
{
    constexpr const char* Helsinki = "EET-2EEST,M3.5.0/3,M10.5.0/4";
    constexpr const char* LosAngeles = "PST8PDT,M3.2.0,M11.1.0";
    const std::tuple<const char*, const char*, DateTime, const char*> cases[] = {
        {"3:00 is skipped, so it means 4:00", Helsinki, DateTime(2026, 3, 29, 3, 0, 0), "03-29 01:00"},
        {"right after the skipped time", Helsinki, DateTime(2026, 3, 29, 4, 0, 0), "03-29 01:00"},
        {"3:00 comes twice, and the first one counts", Helsinki, DateTime(2026, 10, 25, 3, 0, 0), "10-25 00:00"},
        {"right after the time that comes twice", Helsinki, DateTime(2026, 10, 25, 4, 0, 0), "10-25 02:00"},
        {"a skipped time west of Greenwich", LosAngeles, DateTime(2026, 3, 8, 2, 0, 0), "03-08 10:00"},
        {"a time that comes twice west of Greenwich", LosAngeles, DateTime(2026, 11, 1, 1, 30, 0), "11-01 08:30"},
    };
    for (const auto& [name, zone, local, utc] : cases)
    {
        const TestTimeZone place(zone);
        EXPECT_EQ(local.ToUtc().ToText("MM-dd HH:mm"), utc) << name;
    }
}

TEST(Time, WritesAndReadsTimeSpans)
{
    const std::tuple<const char*, TimeSpan, const char*> cases[] = {
        {"no fraction", TimeSpan::FromSeconds(62), "00:01:02"},
        {"fraction", TimeSpan::FromSeconds(62.517), "00:01:02.5170000"},
        {"days", TimeSpan::FromHours(-25.5), "-1.01:30:00"},
        {"too many days become the longest span", TimeSpan::FromDays(1e300), "10675199.02:48:05.4775807"},
        {"shortest", TimeSpan::MinValue(), "-10675199.02:48:05.4775808"},
    };
    for (const auto& [name, span, expected] : cases)
    {
        EXPECT_EQ(span.ToText(), expected) << name;
        EXPECT_EQ(TimeSpan::FromText(expected), span) << name;
    }
    EXPECT_THROW(TimeSpan::FromText("99999999.00:00:00"), FormatException) << "These days do not fit into a span.";
}

TEST(Time, MultiplyingATimeSpanRoundsToTicks)
{
    EXPECT_EQ(TimeSpan::FromSeconds(0.1) * 3, TimeSpan::FromMilliseconds(300));
    EXPECT_EQ(TimeSpan::FromTicks(10) * 0.23, TimeSpan::FromTicks(2)) << "2.3 ticks are rounded down.";
    EXPECT_EQ(TimeSpan::FromTicks(10) * 0.27, TimeSpan::FromTicks(3)) << "2.7 ticks are rounded up.";
}

TEST(Time, TheClockCanBeReplaced)
{
    DateTime::SetClock([] { return DateTime(2024, 2, 29, DateTimeKind::Utc); });
    EXPECT_EQ(DateTime::UtcNow(), DateTime(2024, 2, 29));
    DateTime::SetClock(nullptr);
    EXPECT_GT(DateTime::UtcNow(), DateTime(2024, 3, 1)) << "The system's clock is used again.";
}

TEST(Time, TheTrueTimeIgnoresChangesOfTheDeviceClock)
{
    DateTime deviceTime(2024, 2, 29, DateTimeKind::Utc);
    TimeSpan sinceBoot;
    Clock::Replace([&] { return deviceTime; }, [&] { return sinceBoot; });
    const Finally realClock([] { DateTime::SetClock({}); });

    const DateTime trueTime(2024, 1, 31, DateTimeKind::Utc);
    Clock::SetTrueTime(trueTime);
    deviceTime = deviceTime.AddDays(400);
    sinceBoot += TimeSpan::FromHours(8);
    EXPECT_EQ(DateTime::UtcNow(), trueTime.AddHours(8)) << "Only the time since the start of the device counts.";
    EXPECT_EQ(Clock::DeviceUtcNow(), deviceTime);
}

TEST(Time, TheTrueTimeMovesForward)
{
    const Finally realClock([] { DateTime::SetClock({}); });
    Clock::SetTrueTime(DateTime(2024, 1, 31, DateTimeKind::Utc));
    const DateTime before = DateTime::UtcNow();
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    EXPECT_GE(DateTime::UtcNow() - before, TimeSpan::FromMilliseconds(1));
}
