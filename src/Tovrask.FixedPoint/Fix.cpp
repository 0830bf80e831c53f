#include "Tovrask.FixedPoint/Fix.h"

#include "Base/Errors.h"
#include "Base/Format.h"
#include "Base/Unicode.h"
#include "Tovrask.FixedPoint/Random.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdlib>

namespace Tovrask::FixedPoint
{

namespace
{

constexpr char FractionSeparator = '.';
constexpr std::string_view Digits = "0123456789";

template<class Number>
Number FromMagnitude(uint64_t magnitude, bool isNegative)
{
    // The smallest negative number has a magnitude of MaxValue + 1.
    const uint64_t limit = static_cast<uint64_t>(Number::MaxValue.Raw) + (isNegative ? 1 : 0);
    if (magnitude > limit)
        throw OverflowException("The number does not fit in a fixed-point number.");
    return Number::FromRaw(static_cast<decltype(Number::Raw)>(Wrapping::Signed(magnitude, isNegative)));
}

// ---- The text for people: six decimals at most ----

template<class Number>
std::string ToDecimalText(Number value)
{
    const uint64_t magnitude = Wrapping::Magnitude(value.Raw);
    uint64_t whole = magnitude >> Number::FractionalBits;
    auto millionths = static_cast<uint64_t>(value.Fraction());
    if (millionths == 1000000) // The fraction was rounded up to a whole.
    {
        ++whole;
        millionths = 0;
    }

    std::string text = value.Raw < 0 && whole + millionths > 0 ? "-" : "";
    text += std::to_string(whole);
    if (millionths == 0)
        return text;

    const std::string decimals = std::to_string(1000000 + millionths).substr(1); // six digits, with leading zeros
    return text + Base::Culture::Current().decimalPoint + decimals.substr(0, decimals.find_last_not_of('0') + 1);
}

// ---- The text for documents: exact ----

// Doubles a string of decimals and returns the carry, which is the next binary digit.
int DoubleDecimals(std::string& decimals)
{
    int carry = 0;
    for (size_t i = decimals.size(); i-- > 0;)
    {
        const int doubled = (decimals[i] - '0') * 2 + carry;
        carry = doubled / 10;
        decimals[i] = static_cast<char>('0' + doubled % 10);
    }
    return carry;
}

// Returns true if the number before these decimals must be rounded up. Exactly a half is rounded to the even number.
bool RoundsUp(std::string_view decimals, bool isOdd)
{
    if (decimals.empty())
        return false;
    if (decimals[0] != '5')
        return decimals[0] > '5';

    const bool isHalf = decimals.find_first_not_of('0', 1) == std::string_view::npos;
    return isOdd || !isHalf;
}

[[noreturn]] void ThrowNotANumber(std::string_view text)
{
    throw FormatException("'" + std::string(text) + "' is not a number.");
}

size_t CountDigits(std::string_view text) { return std::min(text.find_first_not_of(Digits), text.size()); }

struct Decimal
{
    bool isNegative = false;
    std::string whole;
    std::string fraction;
};

// Reads an exponent such as "e-3" or "E+3". Returns null for any other text.
std::optional<int> ReadExponent(std::string_view text)
{
    constexpr int LargestExponent = 400; // MoveSeparator adds a zero for each power of ten, so there must be a limit.
    if (!text.starts_with('e') && !text.starts_with('E'))
        return std::nullopt;

    text.remove_prefix(1);
    if (text.starts_with("+-"))
        return std::nullopt;
    if (text.starts_with('+'))
        text.remove_prefix(1); // std::from_chars does not accept a plus sign.

    int exponent = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), exponent);
    const bool isTooLarge = exponent < -LargestExponent || exponent > LargestExponent;
    if (error != std::errc{} || end != text.data() + text.size() || isTooLarge)
        return std::nullopt;
    return exponent;
}

// Multiplies a number by a power of ten.
Decimal MoveSeparator(const Decimal& number, int exponent)
{
    // The zeros on both sides are enough for every new place of the separator.
    const std::string zeros(static_cast<size_t>(std::abs(exponent)), '0');
    const std::string digits = zeros + number.whole + number.fraction + zeros;
    const size_t separator = zeros.size() + number.whole.size() + exponent;
    return {
        .isNegative = number.isNegative,
        .whole = digits.substr(0, separator),
        .fraction = digits.substr(separator),
    };
}

// Splits a number such as -12.5e-3 into its parts and applies the exponent.
Decimal ReadDecimal(std::string_view text)
{
    std::string_view rest = text;
    Decimal result;
    result.isNegative = rest.starts_with('-');
    if (result.isNegative)
        rest.remove_prefix(1);

    result.whole = rest.substr(0, CountDigits(rest));
    rest.remove_prefix(result.whole.size());
    if (rest.starts_with(FractionSeparator))
    {
        rest.remove_prefix(1);
        result.fraction = rest.substr(0, CountDigits(rest));
        rest.remove_prefix(result.fraction.size());
    }
    if (result.whole.empty() && result.fraction.empty())
        ThrowNotANumber(text);
    if (rest.empty())
        return result;

    const std::optional<int> exponent = ReadExponent(rest);
    if (!exponent)
        ThrowNotANumber(text);
    return MoveSeparator(result, *exponent);
}

template<class Number>
Number FromExactText(std::string_view text)
{
    Decimal decimal = ReadDecimal(text);
    uint64_t magnitude = 0; // stays 0 if there are no digits before the separator
    const std::errc error =
        std::from_chars(decimal.whole.data(), decimal.whole.data() + decimal.whole.size(), magnitude).ec;
    const uint64_t largestWhole = Wrapping::Magnitude(Number::MinValue.Raw) >> Number::FractionalBits;
    if (error == std::errc::result_out_of_range || magnitude > largestWhole)
        throw OverflowException("'" + std::string(text) + "' does not fit in a fixed-point number.");

    // Each doubling moves the next binary digit of the fraction in front of the separator.
    for (int bit = 0; bit < Number::FractionalBits; ++bit)
        magnitude = magnitude * 2 + static_cast<uint64_t>(DoubleDecimals(decimal.fraction));
    if (RoundsUp(decimal.fraction, /*isOdd=*/magnitude % 2 != 0))
        ++magnitude;
    return FromMagnitude<Number>(magnitude, decimal.isNegative);
}

// Appends the shortest decimal text from which FromExactText reads the same number.
template<class Number>
void AppendExactText(Number value, std::string& text)
{
    const uint64_t magnitude = Wrapping::Magnitude(value.Raw);
    const auto fraction = static_cast<unsigned __int128>(magnitude & static_cast<uint64_t>(Number::FractionMask));
    const std::string whole = (value.Raw < 0 ? "-" : "") + std::to_string(magnitude >> Number::FractionalBits);
    std::string candidate = whole;
    for (uint64_t scale = 10; FromExactText<Number>(candidate) != value; scale *= 10)
    {
        // Tries the nearest fraction with one more decimal. Adding `scale` puts a 1 in front of the decimals, so that
        // their leading zeros are kept.
        const auto decimals =
            static_cast<uint64_t>((fraction * scale + Number::FractionRange / 2) >> Number::FractionalBits);
        candidate = whole + FractionSeparator + std::to_string(scale + decimals).substr(1);
    }
    text += candidate;
}

// ---- The lenient Parse functions: they read at most five decimals and truncate the value of each decimal ----

int64_t ParseWhole(std::string_view text)
{
    int64_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error == std::errc::result_out_of_range)
        throw OverflowException("'" + std::string(text) + "' is too large.");
    if (error != std::errc{} || end != text.data() + text.size())
        ThrowNotANumber(text);
    return value;
}

// Reads only the first five decimals. Further characters are ignored, even if they are no digits.
template<class Number>
Number ParseDecimals(std::string_view digits)
{
    constexpr std::array<int64_t, 5> ParseMulTable{10, 100, 1000, 10000, 100000};
    int64_t raw = 0;
    for (size_t i = 0; i < std::min(digits.size(), ParseMulTable.size()); ++i)
    {
        if (digits[i] < '0' || digits[i] > '9')
            ThrowNotANumber(digits);
        raw += (digits[i] - '0') * (Number::FractionRange / ParseMulTable[i]);
    }
    return Number::FromRaw(static_cast<decltype(Number::Raw)>(raw));
}

// Null gives one, and an empty text gives zero. A number without decimals that is too large wraps.
template<class Number>
Number ParseLenient(std::optional<std::string_view> value)
{
    if (!value)
        return Number::One;
    const std::string_view text = Trimmed(*value);
    if (text.empty())
        return Number::Zero;

    const bool isNegative = text.starts_with('-');
    const std::string_view number = isNegative ? text.substr(1) : text;
    const std::string_view whole = number.substr(0, number.find(FractionSeparator));
    const std::string_view decimals = whole.size() < number.size() ? number.substr(whole.size() + 1) : "";
    if ((whole.empty() && decimals.empty()) || decimals.find(FractionSeparator) != std::string_view::npos)
        throw FormatException(std::string(text));

    Number result;
    if (decimals.empty())
    {
        result = Number::ParseInteger(whole);
    }
    else
    {
        const int64_t integer = whole.empty() ? 0 : ParseWhole(whole);
        if (integer < 0 || integer > Number::MaxValue.AsInt()) // "--1.5" has a negative integer here.
            throw OverflowException("'" + std::string(text) + "' does not fit in a fixed-point number.");
        result = Number(integer) + ParseDecimals<Number>(decimals);
    }
    return isNegative ? -result : result;
}

void CheckRatio(int64_t numerator, int64_t denominator)
{
    if (numerator < 0 || denominator < 0)
        throw ArgumentException("Ratio must be positive.");
}

}

// Adds a fraction to an integer, away from zero: -2 and 1/2 give -2.5. Of a ratio above 1, only the fraction counts.
SingleFix SingleFix::Mix(int32_t integer, int32_t numerator, int32_t denominator)
{
    CheckRatio(numerator, denominator);
    if (denominator == 0) // As in all divisions of this class, a zero divisor gives zero.
        return Zero;

    const int64_t fraction = (int64_t{numerator} * FractionRange / denominator) & FractionMask;
    return FromRaw(static_cast<int32_t>(int64_t{integer} * FractionRange + (integer < 0 ? -fraction : fraction)));
}

SingleFix SingleFix::Parse(std::optional<std::string_view> value) { return ParseLenient<SingleFix>(value); }
SingleFix SingleFix::ParseFractions(std::string_view digits) { return ParseDecimals<SingleFix>(digits); }
SingleFix SingleFix::ParseInteger(std::string_view digits) { return ParseWhole(digits); }

SingleFix SingleFix::GetRandom(Random& random)
{
    constexpr int32_t Range = 32767;
    return Ratio(random.Next(0, Range), Range);
}

SingleFix SingleFix::GetRandom(Random& random, SingleFix minValue, SingleFix maxValue)
{
    return FromRaw(random.Next(minValue.Raw, maxValue.Raw));
}

std::string SingleFix::ToString() const { return ToDecimalText<SingleFix>(*this); }
void SingleFix::AppendTo(std::string& text) const { AppendExactText<SingleFix>(*this, text); }
SingleFix SingleFix::FromText(std::string_view digits) { return FromExactText<SingleFix>(digits); }

// Adds a fraction to an integer, away from zero: -2 and 1/2 give -2.5. Of a ratio above 1, only the fraction counts.
// Only the low 32 bits of the numerator count.
Fix Fix::Mix(int64_t integer, int64_t numerator, int64_t denominator)
{
    CheckRatio(numerator, denominator);
    if (denominator == 0) // As in all divisions of this class, a zero divisor gives zero.
        return Zero;

    const auto shifted = static_cast<int64_t>(static_cast<uint64_t>(numerator) << FractionalBits);
    const Fix fraction = FromRaw((shifted / denominator) & FractionMask);
    return integer < 0 ? Fix(integer) - fraction : Fix(integer) + fraction;
}

Fix Fix::Parse(std::optional<std::string_view> value) { return ParseLenient<Fix>(value); }
Fix Fix::ParseFractions(std::string_view digits) { return ParseDecimals<Fix>(digits); }
Fix Fix::ParseInteger(std::string_view digits) { return ParseWhole(digits); }

namespace
{

// Draws one number for each byte, the lowest byte first.
int64_t NextLong(Random& random)
{
    uint64_t value = 0;
    for (int shift = 0; shift < 64; shift += 8)
        value |= uint64_t{static_cast<uint8_t>(random.Next())} << shift;
    return static_cast<int64_t>(value);
}

}

Fix Fix::GetRandom(Random& random)
{
    const auto numerator =
        static_cast<unsigned __int128>(Wrapping::Magnitude(Wrapping::Remainder(NextLong(random), INT64_MAX)));
    // Divides by INT64_MAX. The quotient has one more bit, so that it can be rounded half up.
    return FromRaw(static_cast<int64_t>(((numerator << (FractionalBits + 1)) / INT64_MAX + 1) >> 1));
}

Fix Fix::GetRandom(Random& random, Fix minValue, Fix maxValue)
{
    const int64_t range = (maxValue - minValue).Raw;
    return minValue + FromRaw(static_cast<int64_t>(Wrapping::Magnitude(Wrapping::Remainder(NextLong(random), range))));
}

std::string Fix::ToString() const { return ToDecimalText<Fix>(*this); }
void Fix::AppendTo(std::string& text) const { AppendExactText<Fix>(*this, text); }
Fix Fix::FromText(std::string_view digits) { return FromExactText<Fix>(digits); }

void FixConst::ThrowOverflow() { throw OverflowException(); }

}
