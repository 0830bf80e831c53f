#include "Base/Format.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

#include <limits>
#include <tuple>

using namespace Base;

TEST(Format, WritesNumbersInTheGivenFormat)
{
    const std::tuple<std::string, FormatArgument, const char*> cases[] = {
        // N: with separators between the thousands; the number of decimals is 2 if the format does not set it
        {"N0", 1234567, "1,234,567"},
        {"N1", -999.95, "-1,000.0"},
        {"N", 0.5f, "0.50"},

        // F: without separators; halves are rounded away from zero
        {"F0", 2.5, "3"},
        {"F0", 0.5, "1"},
        {"F0", -0.4, "0"},
        {"F2", 2.675, "2.68"},
        {"F2", 0.2f, "0.20"},
        {"F1", 1e21, "1000000000000000000000.0"},
        {"f2", 7, "7.00"},
        {"F1", std::numeric_limits<double>::quiet_NaN(), "NaN"},

        // P: in percent
        {"P1", 0.1234f, "12.3%"},
        {"P0", 0, "0%"},
        {"P1", 1, "100.0%"},

        // D: whole numbers with at least this many digits
        {"D3", 7, "007"},
        {"D3", -7, "-007"},

        // X: hexadecimal
        {"X2", 10, "0A"},
        {"x", -1, "ffffffffffffffff"},

        // patterns: 0 is a digit that is always written, # a digit that may be missing
        {"0.00", 1234.5, "1234.50"},
        {"0.##", 1.5, "1.5"},
        {"0.##", 2, "2"},
        {"#,##0", 1234567, "1,234,567"},
        {"00", 5, "05"},
        {"0%", 0.256, "26%"},
        {"0%", 0, "0%"},
        {"+0 points", 5, "+5 points"},

        // without a format: all digits, or an exponent in place of many zeros
        {"", std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {"", std::numeric_limits<uint64_t>::max(), "18446744073709551615"},
        {"", 0.1f, "0.1"},
        {"", 12345678.0f, "12345678"},
        {"", 1e20, "1E+20"},
        {"", 0.0001, "0.0001"},
        {"", 0.000015, "1.5E-05"},
        {"", -0.0, "0"},
    };
    for (const auto& [format, value, expected] : cases)
        EXPECT_EQ(value.ToText(format, {}), expected) << "format '" << format << "'";
}

TEST(Format, FillsPlaceholders)
{
    EXPECT_EQ(Format("{1} of {0:N0}, {{{1}}}", 1000, "all"), "all of 1,000, {all}") << "Two braces are written as one.";
    EXPECT_EQ(Format("[{0,4}|{1,-6}|{0,1}]", 12, true), "[  12|True  |12]") << "Values get spaces, but are never cut.";
    EXPECT_EQ(Format("{0:yyyy-MM-dd}, {1}", DateTime(2024, 2, 29), TimeSpan::FromSeconds(62)), "2024-02-29, 00:01:02");
}

TEST(Format, RejectsWrongPlaceholders)
{
    const char* const patterns[] = {
        "{", "}", "{0",               // a brace without a partner
        "{}", "{x}", "{-1}", "{1}",   // Only {0} has a value.
        "{0,}", "{0,x}", "{0,99999}", // a width that is missing, no number, or too large
        "{0:Q}", "{0:F2x}",           // an unknown format
    };
    for (const char* pattern : patterns)
        EXPECT_THROW(Format(pattern, 1), FormatException) << pattern;
}

TEST(Format, FollowsThePlayersLanguage)
{
    const Culture german{.decimalPoint = ",", .groupSeparator = ".", .shortDate = "dd.MM.yyyy"};
    EXPECT_EQ(FormatAll(german, "{0:N1} {1:P0} {2} {3:d} {3:t}", {1234.56, 0.5, 0.25, DateTime(2024, 2, 29, 13, 5, 0)}),
        "1.234,6 50% 0,25 29.02.2024 13:05");
}
