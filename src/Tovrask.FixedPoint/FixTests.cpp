#include "Base/Errors.h"
#include "Tovrask.FixedPoint/FixMath.h"
#include "Tovrask.FixedPoint/RandomProvider.h"

#include <gtest/gtest.h>

#include <tuple>

namespace Tovrask::FixedPoint
{

namespace
{

// All numbers are compared exactly, because stored battles depend on every bit.
void ExpectAll(const std::vector<std::tuple<const char*, Fix, Fix>>& cases)
{
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(value.Raw, expected.Raw) << name;
}

// Makes the number smaller, by a random power of 2. Otherwise, almost all random numbers would be large.
Fix RandomSize(Random& random, Fix number) { return Fix::FromRaw(number.Raw >> random.Next(0, 63)); }

TEST(FixTest, MultipliesAndDivides)
{
    ExpectAll({
        {"a product", Fix(1.5) * Fix(1.5), Fix(2.25)},
        {"one negative factor", Fix(-2) * 3, -6},
        {"the low 16 bits of each factor do not count", Fix::Epsilon * 1000, 0},
        {"a quotient has 16 fraction bits, so 1/3 is not 0x55555555", Fix(1) / 3, Fix::FromRaw(0x55550000)},
    });
}

TEST(FixTest, OverflowWraps)
{
    ExpectAll({
        {"a sum", Fix::MaxValue + Fix::Epsilon, Fix::MinValue},
        {"a dividend of 32768 or more: 40000 counts as 40000 - 65536", Fix(40000) / 2, (40000 - 65536) / 2},
        {"a wide whole number keeps its low 32 bits", Fix(int64_t{5} << 32 | 3), 3},
    });
}

TEST(FixTest, DivisionByZeroIsZero)
{
    ExpectAll({
        {"quotient", Fix(5) / 0, 0},
        {"remainder", Fix(5) % 0, 0},
        {"ratio", Fix::Ratio(5, 0), 0},
        {"mixed number", Fix::Mix(5, 1, 0), 0},
    });
}

TEST(FixTest, SmallestValueCanBeDividedByTheSmallestStep)
{
    EXPECT_EQ(Fix::MinValue % -Fix::Epsilon, 0) << "For the processor, this is INT64_MIN % -1, which would crash.";
}

TEST(FixTest, RatiosAreRounded)
{
    ExpectAll({
        {"1/3 is 0x55555555.5...", Fix::Ratio(1, 3), Fix::FromRaw(0x55555555)},
        {"2/3 is 0xAAAAAAAA.A...", Fix::Ratio(2, 3), Fix::FromRaw(0xAAAAAAAB)},
    });
}

TEST(FixTest, MixedNumbersGrowAwayFromZero)
{
    EXPECT_EQ(Fix::Mix(/*integer=*/-2, /*numerator=*/1, /*denominator=*/2).Raw, Fix(-2.5).Raw);
}

TEST(FixTest, FractionOfAMixedNumberIsNeverNegative)
{
    EXPECT_THROW(Fix::Mix(/*integer=*/1, /*numerator=*/-1, /*denominator=*/2), ArgumentException);
}

TEST(FixTest, SplitsIntoAnIntegerAndMillionths)
{
    const Fix number(-2.5);
    EXPECT_EQ(number.AsInt(), -2);
    EXPECT_EQ(number.Fraction(), 500000);
}

TEST(FixTest, AuthoredNumbersHaveSixDecimals)
{
    ExpectAll({
        {"a tenth is authored as 6554 / 65536, which is about 0.100006", SingleFix::_0_1, Fix(0.100006)},
        {"a negative tenth", -SingleFix::_0_1, Fix(-0.100006)},
        {"a half is exact", SingleFix::_0_5, Fix(0.5)},
    });
}

TEST(FixTest, PercentagesAreALittleTooSmall)
{
    constexpr double OnePercent = 655 / 65536.0; // The exact value would be 655.36 / 65536.
    EXPECT_EQ(MultiplyByPercentage(200, /*percentage=*/100), Fix(200 * 100 * OnePercent));
}

TEST(FixTest, BoostOfZeroPercentChangesNothing)
{
    const Fix value = 7;
    EXPECT_EQ(BoostedBy(value, /*percentageBoost=*/0), value);
}

TEST(SingleFixTest, SaturatesInsteadOfWrapping)
{
    const std::tuple<const char*, SingleFix, SingleFix> cases[] = {
        {"sum", SingleFix::MaxValue + SingleFix::Epsilon, SingleFix::MaxValue},
        {"difference", SingleFix::MinValue - SingleFix::One, SingleFix::MinValue},
        {"product", SingleFix(200) * 200, SingleFix::MaxValue},
        {"negative product", SingleFix(-200) * 200, SingleFix::MinValue},
        {"quotient", SingleFix(30000) / SingleFix::_0_1, SingleFix::MaxValue},
    };
    for (const auto& [name, value, expected] : cases)
        EXPECT_EQ(value.Raw, expected.Raw) << name;
}

TEST(SingleFixTest, QuotientIsRounded)
{
    EXPECT_EQ((SingleFix(1) / 3).Raw, 21845) << "65536 / 3 is 21845.3.";
    EXPECT_EQ((SingleFix(2) / 3).Raw, 43691) << "65536 * 2/3 is 43690.7.";
}

TEST(SingleFixTest, DivisionByZeroIsZero)
{
    EXPECT_EQ(SingleFix(5) / 0, SingleFix::Zero);
    EXPECT_EQ(SingleFix(5) % 0, SingleFix::Zero);
}

TEST(FixMathTest, SquareRootIsTruncated)
{
    ExpectAll({
        {"the root of 4", FixMath::Sqrt(4), 2},
        {"the root of 2 is 1.414..., which is 0x1.6A09E667F... in hexadecimal", FixMath::Sqrt(2),
            Fix::FromRaw(0x16A09E667)},
        {"the root of the smallest number, 1 / 2^32", FixMath::Sqrt(Fix::Epsilon), Fix::Ratio(1, 1 << 16)},
        {"the root of the largest number is almost the root of 2^31, 0xB504.F333F9DE6...", FixMath::Sqrt(Fix::MaxValue),
            Fix::FromRaw(0xB504F333F9DE)},
    });
}

TEST(FixMathTest, NegativeNumberHasNoSquareRoot) { EXPECT_THROW(FixMath::Sqrt(-1), ArgumentOutOfRangeException); }

// The root is exact if its square is not above the value, but the next square is.
TEST(FixMathTest, SquareRootIsExact)
{
    Random random(7);
    for (int i = 0; i < 20000; ++i)
    {
        const Fix value = RandomSize(random, FixMath::Abs(Fix::GetRandom(random, Fix::Zero, Fix::MaxValue)));
        const auto root = static_cast<unsigned __int128>(FixMath::Sqrt(value).Raw);
        const auto square = static_cast<unsigned __int128>(value.Raw) << Fix::FractionalBits;
        ASSERT_TRUE(root * root <= square && (root + 1) * (root + 1) > square) << value.Raw;
    }
}

TEST(FixMathTest, FloorRoundsUpWithinItsTolerance)
{
    ExpectAll({
        {"0.05 below 3", FixMath::Floor(Fix(2.95), Fix::_0_1), 3},
        {"0.15 below 3", FixMath::Floor(Fix(2.85), Fix::_0_1), 2},
        {"negative values are always rounded down", FixMath::Floor(Fix(-0.95), Fix::_0_1), -1},
    });
}

TEST(FixMathTest, AnglesAreInDegrees)
{
    using namespace FixMath;
    ExpectAll({
        {"cosine of 0", Cos(0), 1},
        {"cosine of 90", Cos(90), 0},
        {"cosine is even", Cos(-60), Cos(60)},
        {"cosine repeats", Cos(360 + Fix(33.3)), Cos(Fix(33.3))},
        {"sine of -90", Sin(-90), -1},
        {"to the left", Atan2(/*y=*/0, /*x=*/-5), 180},
    });
    EXPECT_TRUE(Approximately(Atan2(/*y=*/5, /*x=*/0), 90)) << "up";
    EXPECT_TRUE(Approximately(Atan2(/*y=*/-3, /*x=*/-3), -135)) << "down and left";
}

TEST(FixMathTest, OriginHasNoAngle) { EXPECT_THROW(FixMath::Atan2(0, 0), ArgumentOutOfRangeException); }

TEST(FixMathTest, ArcCosineLimitsItsArgument)
{
    ExpectAll({
        {"2 counts as 1", FixMath::Acos(2), 0},
        {"-3 counts as -1", FixMath::Acos(-3), 180},
    });
}

TEST(FixVecTest, HasALengthAndADirection)
{
    EXPECT_EQ(FixVec2(3, 4).GetMagnitude(), Fix(5));
    EXPECT_EQ(FixVec2Single(300, 400).GetMagnitude(), SingleFix(500));
    EXPECT_EQ(FixVec2(3, 4).Normalize(), FixVec2(Fix(3) / 5, Fix(4) / 5));
    EXPECT_EQ(FixVec2(Fix::Epsilon, Fix::Epsilon).Normalize(), FixVec2::Zero) << "too short for a direction";
}

TEST(FixVecTest, RotatesCounterClockwise)
{
    EXPECT_EQ(FixMath::Rotate(FixVec2::UnitX, 90), FixVec2::UnitY);
    EXPECT_EQ(FixMath::Rotate({2, 1}, -90), FixMath::Rotate({2, 1}, 270));
}

TEST(FixVecTest, CrossProductIsPerpendicular)
{
    EXPECT_EQ(FixVec3::UnitX.Cross(FixVec3::UnitY), FixVec3::UnitZ);
    EXPECT_EQ(FixVec3::UnitY.Cross(FixVec3::UnitX), -FixVec3::UnitZ);
}

TEST(FixVecTest, LerpGoesOnBeyondTheEnd)
{
    EXPECT_EQ(FixMath::Lerp(/*start=*/{0, 1}, /*end=*/{2, 2}, /*time=*/2), FixVec2(4, 3));
}

TEST(FixVecTest, HalvesAreRoundedUp)
{
    const FixVec2 halves(Fix(1.5), Fix(-1.5));
    EXPECT_EQ(FixMath::Rounded(halves), FixVec2(2, -1));
}

TEST(FixVecTest, AuthoredFactorLosesItsLowBits)
{
    const Fix authoredTenth(0.100006); // An authored 0.1 is converted through six decimals.
    EXPECT_EQ((FixVec3::One * SingleFix::_0_1).X.Raw, authoredTenth.Raw >> 16 << 16)
        << "A product ignores the 16 low bits of its factors.";
}

TEST(FixVecTest, ToStringShowsTheCoordinates)
{
    Culture::SetCurrent({});
    EXPECT_EQ(FixVec2(1, Fix(-2.25)).ToString(), "(1, -2.25)");
}

TEST(FixTextTest, NumberIsTheNearestToItsText)
{
    constexpr int32_t One = SingleFix::FractionRange; // Raw counts in steps of 1 / 65536.
    const std::tuple<const char*, const char*, int32_t> cases[] = {
        {"a tenth", "0.1", 6554},
        {"negative", "-0.1", -6554},
        {"an exponent", "125e-2", One * 5 / 4},
        {"a positive exponent", "1.5E+2", One * 150},
        {"half a step is rounded to 0, which is even", "0.00000762939453125", 0},
        {"one and a half steps are rounded to 2, which is even", "0.00002288818359375", 2},
        {"a little more than half a step", "0.00000762939453125000000000000000000000000001", 1},
        {"the smallest", "-32768", INT32_MIN},
    };
    for (const auto& [name, text, steps] : cases)
        EXPECT_EQ(SingleFix::FromText(text).Raw, steps) << name;
}

TEST(FixTextTest, InvalidTextsAreRefused)
{
    for (const char* text : {"", "-", "1.2.3", "5-3", "1e", "1e+-5", "0x5"})
        EXPECT_THROW(SingleFix::FromText(text), FormatException) << text;
    for (const char* text : {"1e999999999", "1e-2147483648"})
        EXPECT_THROW(SingleFix::FromText(text), FormatException)
            << text << ": This exponent would need a lot of memory.";
}

TEST(FixTextTest, NumbersOutsideTheRangeAreRefused)
{
    for (const char* text : {"32768", "-32768.1", "1e300"})
        EXPECT_THROW(SingleFix::FromText(text), OverflowException) << text;
    EXPECT_THROW(Fix::FromText("4294967296"), OverflowException) << "2^32 needs one bit too many.";
}

template<class Number>
std::string TextOf(Number value)
{
    std::string text;
    value.AppendTo(text);
    return text;
}

TEST(FixTextTest, TextOfANumberIsShortAndExact)
{
    EXPECT_EQ(TextOf(SingleFix::_0_1), "0.1");

    for (const Fix value : {Fix::MinValue, Fix::MaxValue})
        EXPECT_EQ(Fix::FromText(TextOf(value)).Raw, value.Raw);

    Random random(3);
    for (int i = 0; i < 2000; ++i)
    {
        const Fix value = RandomSize(random, Fix::GetRandom(random, Fix::MinValue >> 1, Fix::MaxValue >> 1));
        ASSERT_EQ(Fix::FromText(TextOf(value)).Raw, value.Raw);
        const SingleFix single = SingleFix::FromRaw(random.Next(INT32_MIN, INT32_MAX));
        ASSERT_EQ(SingleFix::FromText(TextOf(single)).Raw, single.Raw);
    }
}

TEST(FixTextTest, ParseTruncatesEachDecimal)
{
    // The raw value of a tenth is truncated, so five tenths are a little less than a half.
    const Fix tenth = Fix::FromRaw(Fix::FractionRange / 10);
    EXPECT_EQ(Fix::Parse("  -12.5 ").Raw, -(12 * Fix::FractionRange + 5 * tenth.Raw));
    EXPECT_EQ(SingleFix::Parse("1.5").Raw, SingleFix::FractionRange + 5 * (SingleFix::FractionRange / 10));
}

TEST(FixTextTest, ParseReturnsZeroForAnEmptyTextAndOneForNull)
{
    EXPECT_EQ(Fix::Parse(""), Fix::Zero);
    EXPECT_EQ(Fix::Parse(std::nullopt), Fix::One);
}

TEST(FixTextTest, ParseNeedsNoDigitBeforeThePoint)
{
    EXPECT_EQ(Fix::Parse(".5"), Fix::Parse("0.5"));
    EXPECT_EQ(Fix::Parse("-.5"), -Fix::Parse(".5"));
}

TEST(FixTextTest, ParseRefusesInvalidAndLargeNumbers)
{
    EXPECT_THROW(Fix::Parse("1.2.3"), FormatException);
    EXPECT_THROW(Fix::Parse("3000000000.5"), OverflowException);
}

TEST(FixTextTest, ToStringHasAtMostSixDecimals)
{
    Culture::SetCurrent({});
    EXPECT_EQ(Fix(-2.25).ToString(), "-2.25");
    EXPECT_EQ(Fix(3).ToString(), "3");
    EXPECT_EQ(Fix::Ratio(1, 3).ToString(), "0.333333");
    EXPECT_EQ((-Fix::Epsilon).ToString(), "0") << "There is no minus sign before 0.";
    EXPECT_EQ((Fix(2) - Fix::Epsilon).ToString(), "2") << "The text is rounded.";
}

// Stored battles depend on every number here.
TEST(RandomTest, RepeatsItsSequence)
{
    Random random(0);
    for (const int32_t expected : {1559595546, 1755192844, 1649316166, 1198642031, 442452829})
        EXPECT_EQ(random.Next(), expected);
}

TEST(RandomTest, SmallestSeedCountsAsTheLargest)
{
    EXPECT_EQ(Random(INT32_MIN).Next(), Random(INT32_MAX).Next()) << "The smallest seed has no positive counterpart.";
}

TEST(RandomTest, WidestRangeTakesTwoNumbers)
{
    Random random(0);
    Random sameSeed(0);
    random.Next(INT32_MIN, INT32_MAX);
    sameSeed.Next();
    sameSeed.Next();
    EXPECT_EQ(random.Next(), sameSeed.Next()) << "Both generators have drawn two numbers before.";
}

struct RandomProviderTest : testing::Test
{
    RandomProvider provider;
};

TEST_F(RandomProviderTest, BeginsWithTheSeedZero)
{
    const int64_t first = provider.GetValue().Raw;
    provider.SetSeed(0);
    EXPECT_EQ(provider.GetValue().Raw, first);
}

TEST_F(RandomProviderTest, CertainDecisionsDrawNoNumber)
{
    provider.SetSeed(0);
    const int64_t first = provider.GetValue().Raw;
    const int64_t second = provider.GetValue().Raw;

    provider.SetSeed(0);
    EXPECT_FALSE(provider.IsLucky(Fix::_0_5)) << "A chance below 1 percent counts as 0.";
    EXPECT_TRUE(provider.IsLucky(100));
    EXPECT_EQ(provider.GetValue().Raw, first);

    provider.SetSeed(0);
    provider.IsLucky(Fix::FromText("99.9"));
    EXPECT_EQ(provider.GetValue().Raw, second) << "This decision has drawn the first value.";
}

TEST_F(RandomProviderTest, UpperLimitIsExcluded)
{
    for (int i = 0; i < 100; ++i)
        EXPECT_EQ(provider.GetValue(/*minValue=*/3, /*maxValue=*/4), 3);
}

TEST_F(RandomProviderTest, EveryValueTakesEightNumbers)
{
    provider.SetSeed(0);
    provider.GetValue(/*minValue=*/0, /*maxValue=*/100); // one number for each byte, although the range is small

    Random random(/*seed=*/0);
    for (int i = 0; i < 8; ++i)
        random.Next();
    EXPECT_EQ(provider.GetValue().Raw, Fix::GetRandom(random).Raw) << "The next value begins with the ninth number.";
}

}

}
