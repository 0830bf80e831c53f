#include "Base/Errors.h"
#include "Tovrask.FixedPoint/FixMath.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

#include <gtest/gtest.h>

#include <tuple>

namespace Tovrask::FixedPoint
{

namespace
{

constexpr int64_t One = Fix::FractionRange;

TEST(FixTest, CalculatesExactly)
{
    const Fix oneAndAHalf = Fix::Mix(1, 1, 2);
    const std::tuple<const char*, Fix, int64_t> cases[] = {
        {"a product", oneAndAHalf * oneAndAHalf, One * 9 / 4},
        {"the low 16 bits of each factor do not count", Fix::Epsilon * Fix::Epsilon, 0},
        {"one negative factor", Fix(-2) * 3, -6 * One},
        {"a quotient has 16 fraction bits", Fix(1) / 3, 0x55550000},
        {"a dividend of 32768 or more loses its top bits", Fix(40000) / 2, -12768 * One},
        {"a wider whole number keeps its low 32 bits", Fix(int64_t{5} << 32 | 3), 3 * One},
        {"sums wrap", Fix::MaxValue + Fix::Epsilon, INT64_MIN},
        {"a ratio is rounded down", Fix::Ratio(1, 3), 0x55555555},
        {"a ratio is rounded up", Fix::Ratio(2, 3), 0xAAAAAAAB},
        {"a negative mix grows away from zero", Fix::Mix(-2, 1, 2), -5 * One / 2},
        {"the authored tenth goes through six decimals", SingleFix::_0_1, 429522499},
        {"an authored half stays one", SingleFix::_0_5, One / 2},
        {"a negative authored number", -SingleFix::_0_1, -429522499},
        {"100 percent is a little less", MultiplyByPercentage(200, 100), Fix::FromText("199.89013671875").Raw},
        {"no boost", BoostedBy(7, 0), 7 * One},
        {"division by zero", Fix(5) / 0, 0},
        {"remainder by zero", Fix(5) % 0, 0},
        {"the smallest value % -1", Fix::MinValue % -Fix::Epsilon, 0},
        {"ratio by zero", Fix::Ratio(5, 0), 0},
        {"mix by zero", Fix::Mix(5, 1, 0), 0},
    };
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(value.Raw, expected) << name;
    EXPECT_THROW(Fix::Mix(1, -1, 2), ArgumentException);
    EXPECT_EQ(Fix::Mix(-2, 1, 2).AsInt(), -2);
    EXPECT_EQ(Fix::Mix(-2, 1, 2).Fraction(), 500000);
}

TEST(SingleFixTest, SaturatesInsteadOfWrapping)
{
    const std::tuple<const char*, SingleFix, SingleFix> cases[] = {
        {"sum", SingleFix::MaxValue + SingleFix::Epsilon, SingleFix::MaxValue},
        {"difference", SingleFix::MinValue - SingleFix::One, SingleFix::MinValue},
        {"product", SingleFix(200) * 200, SingleFix::MaxValue},
        {"negative product", SingleFix(-200) * 200, SingleFix::MinValue},
        {"quotient", SingleFix(30000) / SingleFix::_0_1, SingleFix::MaxValue},
        {"quotient rounded half up", SingleFix(2) / 3, SingleFix::FromRaw(43691)},
        {"division by zero", SingleFix(5) / 0, SingleFix::Zero},
        {"remainder by zero", SingleFix(5) % 0, SingleFix::Zero},
    };
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(value.Raw, expected.Raw) << name;
}

TEST(FixMathTest, GivesTheSameAnswersEverywhere)
{
    using namespace FixMath;
    const auto decimal = [](const char* text) { return Fix::FromText(text); };
    const std::tuple<const char*, Fix, int64_t> cases[] = {
        {"root of 4", Sqrt(4), 2 * One},
        {"root of 2 is truncated", Sqrt(2), 0x16A09E667},
        {"root of the smallest number", Sqrt(Fix::Epsilon), 0x10000},
        {"root of the largest number", Sqrt(Fix::MaxValue), 0xB504F333F9DE},
        {"floor within the tolerance", Floor(decimal("2.95"), Fix::_0_1), 3 * One},
        {"floor beyond the tolerance", Floor(decimal("2.85"), Fix::_0_1), 2 * One},
        {"negative values never snap up", Floor(decimal("-0.95"), Fix::_0_1), -One},
        {"cosine of 0", Cos(0), One},
        {"cosine of 90", Cos(90), 0},
        {"cosine is even", Cos(-60), Cos(60).Raw},
        {"cosine repeats", Cos(360 + decimal("33.3")), Cos(decimal("33.3")).Raw},
        {"sine of -90", Sin(-90), -One},
        {"straight left", Atan2(0, -5), 180 * One},
        {"arc cosine above 1", Acos(2), 0},
        {"arc cosine below -1", Acos(-3), 180 * One},
    };
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(value.Raw, expected) << name;
    EXPECT_TRUE(Approximately(Atan2(5, 0), 90));
    EXPECT_TRUE(Approximately(Atan2(-3, -3), -135));
    EXPECT_THROW(Atan2(0, 0), ArgumentOutOfRangeException);
    EXPECT_THROW(Sqrt(-1), ArgumentOutOfRangeException);
}

TEST(FixMathTest, RootIsExactWhereTheHardwareRounds)
{
    Random random(7);
    for (int i = 0; i < 20000; ++i)
    {
        const Fix value =
            Fix::FromRaw(FixMath::Abs(Fix::GetRandom(random, Fix::Zero, Fix::MaxValue)).Raw >> random.Next(0, 63));
        const auto root = static_cast<unsigned __int128>(FixMath::Sqrt(value).Raw);
        const auto square = static_cast<unsigned __int128>(value.Raw) << 32;
        ASSERT_TRUE(root * root <= square && (root + 1) * (root + 1) > square) << value.Raw;
    }
}

TEST(FixVecTest, CalculatesOnTheBoard)
{
    Culture::SetCurrent({});
    EXPECT_EQ(FixVec2(3, 4).GetMagnitude(), Fix(5));
    EXPECT_EQ(FixVec2(3, 4).Normalize(), FixVec2(Fix(3) / 5, Fix(4) / 5));
    EXPECT_EQ(FixVec2(Fix::Epsilon, Fix::Epsilon).Normalize(), FixVec2::Zero) << "too short for a direction";
    EXPECT_EQ(FixMath::Rotate(FixVec2::UnitX, 90), FixVec2::UnitY);
    EXPECT_EQ(FixMath::Rotate({2, 1}, -90), FixMath::Rotate({2, 1}, 270));
    EXPECT_EQ(FixMath::Lerp({0, 1}, {2, 2}, 2), FixVec2(4, 3));
    EXPECT_EQ(FixMath::Rounded(FixVec2(Fix::Mix(1, 1, 2), Fix::Mix(-1, 1, 2))), FixVec2(2, -1));
    EXPECT_EQ(FixVec3::UnitX.Cross(FixVec3::UnitY), FixVec3::UnitZ);
    EXPECT_EQ((FixVec3::One * SingleFix::_0_1).X.Raw, 429522499 >> 16 << 16);
    EXPECT_EQ((FixVec2Single{300, 400}.GetMagnitude()), SingleFix(500));
    EXPECT_EQ(FixVec2(1, Fix::Mix(-2, 1, 4)).ToString(), "(1, -2.25)");
}

TEST(FixTest, ReadsDocumentsToTheNearestNumberAndBack)
{
    const std::tuple<const char*, const char*, int32_t> cases[] = {
        {"a tenth", "0.1", 6554},
        {"negative", "-0.1", -6554},
        {"an exponent", "125e-2", 81920},
        {"a positive exponent", "1.5E+2", 150 * 65536},
        {"a half goes to the even number below", "0.00000762939453125", 0},
        {"a half goes to the even number above", "0.00002288818359375", 2},
        {"a little more than a half", "0.00000762939453125000000000000000000000000001", 1},
        {"the smallest", "-32768", INT32_MIN},
    };
    for (const auto& [name, text, expected] : cases)
        EXPECT_EQ(SingleFix::FromText(text).Raw, expected) << name;
    for (const char* text : {"", "-", "1.2.3", "5-3", "1e", "1e+-5", "0x5", "1e999999999", "1e-2147483648"})
        EXPECT_THROW(SingleFix::FromText(text), FormatException) << text;
    for (const char* text : {"32768", "-32768.1", "1e300"})
        EXPECT_THROW(SingleFix::FromText(text), OverflowException) << text;
    EXPECT_THROW(Fix::FromText("4294967296"), OverflowException) << "2^32 has no bits left";

    std::string tenth;
    SingleFix::_0_1.AppendTo(tenth);
    EXPECT_EQ(tenth, "0.1") << "the shortest text";

    Random random(3);
    for (int i = 0; i < 2000; ++i)
    {
        const Fix value =
            Fix::FromRaw(Fix::GetRandom(random, Fix::MinValue >> 1, Fix::MaxValue >> 1).Raw >> random.Next(0, 63));
        const SingleFix small = SingleFix::FromRaw(random.Next(INT32_MIN, INT32_MAX));
        std::string text;
        std::string smallText;
        value.AppendTo(text);
        small.AppendTo(smallText);
        ASSERT_EQ(Fix::FromText(text).Raw, value.Raw) << text;
        ASSERT_EQ(SingleFix::FromText(smallText).Raw, small.Raw) << smallText;
    }
    for (const Fix value : {Fix::MinValue, Fix::MaxValue})
    {
        std::string text;
        value.AppendTo(text);
        EXPECT_EQ(Fix::FromText(text), value) << text;
    }
}

TEST(FixTest, ParsesAndPrintsShortTexts)
{
    Culture::SetCurrent({});
    EXPECT_EQ(Fix::Parse("  -12.5 ").Raw, -(12 * One + 2147483645)) << "Each decimal is truncated separately.";
    EXPECT_EQ(Fix::Parse(""), Fix::Zero);
    EXPECT_EQ(Fix::Parse(std::nullopt), Fix::One);
    EXPECT_EQ(Fix::Parse("-.5"), -Fix::Parse(".5"));
    EXPECT_THROW(Fix::Parse("1.2.3"), FormatException);
    EXPECT_THROW(Fix::Parse("3000000000.5"), OverflowException);
    EXPECT_EQ(SingleFix::Parse("1.5").Raw, 65536 + 5 * 6553);

    EXPECT_EQ(Fix::Mix(-2, 1, 4).ToString(), "-2.25");
    EXPECT_EQ(Fix(3).ToString(), "3");
    EXPECT_EQ((-Fix::Epsilon).ToString(), "0") << "The number is too small for six decimals.";
    EXPECT_EQ((Fix(2) - Fix::Epsilon).ToString(), "2");
}

// Stored battles depend on every number here.
TEST(RandomTest, RepeatsItsSequence)
{
    Random random(0);
    for (const int32_t expected : {1559595546, 1755192844, 1649316166, 1198642031, 442452829})
        EXPECT_EQ(random.Next(), expected);

    EXPECT_EQ(Random(INT32_MIN).Next(), Random(INT32_MAX).Next());
    EXPECT_GE(Random(5).Next(INT32_MIN, INT32_MAX), INT32_MIN) << "The widest range needs two random numbers.";
}

TEST(RandomProviderTest, DrawsOnlyWhenTheAnswerIsOpen)
{
    RandomProvider provider;
    const auto next = [&provider] { return provider.GetValue().Raw; };
    const int64_t first = next();
    const int64_t second = next();
    provider.SetSeed(0);
    EXPECT_FALSE(provider.IsLucky(Fix::_0_5));
    EXPECT_TRUE(provider.IsLucky(100));
    EXPECT_EQ(next(), first);

    provider.SetSeed(0);
    provider.IsLucky(Fix::FromText("99.9"));
    EXPECT_EQ(next(), second);
    EXPECT_EQ(provider.GetValue(3, 4), 3);

    // Each value takes eight draws, one for each byte, no matter how large the range is.
    Random random(0);
    for (int i = 0; i < 8; ++i)
        random.Next();
    provider.SetSeed(0);
    provider.GetValue(0, 100);
    EXPECT_EQ(next(), Fix::GetRandom(random).Raw);
}

}

}
