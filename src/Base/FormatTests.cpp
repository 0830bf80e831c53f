#include "Base/Format.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

#include <limits>
#include <tuple>

using namespace Base;

TEST(Format, WritesNumbersAsPeopleDo)
{
    const std::tuple<std::string, FormatArgument, const char*> cases[] = {
        {"N0", 1234567, "1,234,567"},
        {"N1", -999.95, "-1,000.0"},
        {"N", 0.5f, "0.50"},
        {"F0", 2.5, "3"},
        {"F0", -0.4, "0"},
        {"F0", 0.5, "1"},
        {"F2", 2.675, "2.68"},
        {"F2", 0.2f, "0.20"},
        {"F1", 1e21, "1000000000000000000000.0"},
        {"f2", 7, "7.00"},
        {"P1", 0.1234f, "12.3%"},
        {"P0", 0, "0%"},
        {"P1", 1, "100.0%"},
        {"D3", 7, "007"},
        {"D3", -7, "-007"},
        {"X2", 10, "0A"},
        {"x", -1, "ffffffffffffffff"},
        {"0.00", 1234.5, "1234.50"},
        {"0.##", 1.5, "1.5"},
        {"0.##", 2, "2"},
        {"#,##0", 1234567, "1,234,567"},
        {"00", 5, "05"},
        {"0%", 0.256, "26%"},
        {"0%", 0, "0%"},
        {"+0 points", 5, "+5 points"},
        {"", std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {"", std::numeric_limits<uint64_t>::max(), "18446744073709551615"},
        {"", 0.1f, "0.1"},
        {"", 12345678.0f, "12345678"},
        {"", 1e20, "1E+20"},
        {"", 0.0001, "0.0001"},
        {"", 0.000015, "1.5E-05"},
        {"", -0.0, "0"},
        {"F1", std::numeric_limits<double>::quiet_NaN(), "NaN"},
    };
    for (const auto& [format, value, expected] : cases)
        EXPECT_EQ(value.ToText(format, {}), expected) << format;
}

TEST(Format, FillsPlaceholders)
{
    EXPECT_EQ(Format("{1} of {0:N0}, {{{1}}}", 1000, "all"), "all of 1,000, {all}");
    EXPECT_EQ(Format("[{0,4}|{1,-4}|{0,1}]", 12, true), "[  12|True|12]");
    EXPECT_EQ(Format("{0:yyyy-MM-dd}, {1}", DateTime(2024, 2, 29), TimeSpan::FromSeconds(62)), "2024-02-29, 00:01:02");
    for (const char* bad :
        {"{1}", "{", "}", "{x}", "{0", "{-1}", "{0,}", "{0,x}", "{0:Q}", "{0:F2x}", "{}", "{0,99999}"})
        EXPECT_THROW(Format(bad, 1), FormatException) << bad;
}

TEST(Format, FollowsThePlayersLanguage)
{
    const Culture german{.decimalPoint = ",", .groupSeparator = ".", .shortDate = "dd.MM.yyyy"};
    EXPECT_EQ(FormatAll(german, "{0:N1} {1:P0} {2} {3:d} {3:t}", {1234.56, 0.5, 0.25, DateTime(2024, 2, 29, 13, 5, 0)}),
        "1.234,6 50% 0,25 29.02.2024 13:05");
}
