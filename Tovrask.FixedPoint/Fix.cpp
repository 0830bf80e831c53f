#include "Tovrask.FixedPoint/Fix.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdlib>

#include "Base/Errors.h"
#include "Base/Format.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::FixedPoint
{

namespace
{

constexpr char FractionSeparator = '.';
constexpr std::string_view Digits = "0123456789";

// What both formats share: how wide they are and how a raw value is made.
struct SingleFixFormat
{
    using Number = SingleFix;
    using RawValue = int32_t;
    static constexpr int MostDecimals = 5;
    static constexpr std::array<int64_t, 4> ParseMulTable{10, 100, 1000, 10000};
};

struct FixFormat
{
    using Number = Fix;
    using RawValue = int64_t;
    static constexpr int MostDecimals = 10;
    static constexpr std::array<int64_t, 7> ParseMulTable{10, 100, 1000, 10000, 100000, 1000000, 10000000};
};

template<class Format>
typename Format::Number FromMagnitude(uint64_t magnitude, bool isNegative)
{
    const uint64_t limit = static_cast<uint64_t>(Format::Number::MaxValue.Raw) + isNegative;
    if (magnitude > limit)
        throw OverflowException("The number does not fit in a fixed-point number.");
    return Format::Number::FromRaw(static_cast<typename Format::RawValue>(Wrapping::Signed(magnitude, isNegative)));
}

// ---- The text for people: six decimals at most ----

template<class Format>
std::string ToDecimalText(typename Format::Number value)
{
    const uint64_t magnitude = Wrapping::Magnitude(value.Raw);
    uint64_t whole = magnitude >> Format::Number::FractionalBits;
    auto millionths = static_cast<uint64_t>(value.Fraction());
    if (millionths == 1000000)
    {
        ++whole;
        millionths = 0;
    }

    std::string text = value.Raw < 0 && whole + millionths > 0 ? "-" : "";
    text += std::to_string(whole);
    if (millionths == 0)
        return text;

    const std::string decimals = std::to_string(1000000 + millionths).substr(1);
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

// Whether what is left of the decimals rounds up: more than a half, or a half behind an odd number.
bool RoundsUp(std::string_view decimals, bool isOdd)
{
    if (decimals.empty() || decimals[0] != '5')
        return !decimals.empty() && decimals[0] > '5';
    return isOdd || decimals.find_first_not_of('0', 1) != std::string_view::npos;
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

// -12.5e-3 in its parts, with the exponent applied.
Decimal ReadDecimal(std::string_view text)
{
    constexpr int LargestExponent = 400;
    std::string_view rest = text;
    Decimal result;
    result.isNegative = rest.starts_with('-');
    rest.remove_prefix(result.isNegative);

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

    if (rest[0] != 'e' && rest[0] != 'E')
        ThrowNotANumber(text);
    int exponent = 0;
    rest.remove_prefix(1);
    rest.remove_prefix(rest.starts_with('+'));
    const auto [end, error] = std::from_chars(rest.data(), rest.data() + rest.size(), exponent);
    if (error != std::errc{} || end != rest.data() + rest.size() || std::abs(exponent) > LargestExponent)
        ThrowNotANumber(text);

    std::string& source = exponent > 0 ? result.fraction : result.whole;
    const auto count = static_cast<size_t>(std::abs(exponent));
    if (exponent > 0)
    {
        source.resize(std::max(source.size(), count), '0');
        result.whole += source.substr(0, count);
        source.erase(0, count);
    }
    else
    {
        source.insert(0, count > source.size() ? count - source.size() : 0, '0');
        result.fraction.insert(0, source.substr(source.size() - count));
        source.resize(source.size() - count);
    }
    return result;
}

template<class Format>
typename Format::Number FromExactText(std::string_view text)
{
    Decimal decimal = ReadDecimal(text);
    decimal.whole.erase(0, decimal.whole.find_first_not_of('0'));
    uint64_t magnitude = 0;
    if (decimal.whole.size() > 10)
        throw OverflowException("'" + std::string(text) + "' does not fit in a fixed-point number.");
    std::from_chars(decimal.whole.data(), decimal.whole.data() + decimal.whole.size(), magnitude);

    for (int bit = 0; bit < Format::Number::FractionalBits; ++bit)
        magnitude = magnitude * 2 + static_cast<uint64_t>(DoubleDecimals(decimal.fraction));
    magnitude += RoundsUp(decimal.fraction, magnitude % 2 != 0);
    return FromMagnitude<Format>(magnitude, decimal.isNegative);
}

template<class Format>
void AppendExactText(typename Format::Number value, std::string& text)
{
    constexpr int FractionalBits = Format::Number::FractionalBits;
    const uint64_t magnitude = Wrapping::Magnitude(value.Raw);
    const uint64_t fraction = magnitude & static_cast<uint64_t>(Format::Number::FractionMask);
    const uint64_t largestWhole =
        Wrapping::Magnitude(value.Raw < 0 ? Format::Number::MinValue.Raw : Format::Number::MaxValue.Raw) >>
        FractionalBits;
    uint64_t scale = 1;
    for (int decimals = 0; decimals <= Format::MostDecimals; ++decimals, scale *= 10)
    {
        // The nearest number with this many decimals; 32 + 34 bits need the wide type.
        const auto scaled = static_cast<uint64_t>(
            (static_cast<unsigned __int128>(fraction) * scale + (uint64_t{1} << (FractionalBits - 1))) >>
            FractionalBits);
        const uint64_t whole = (magnitude >> FractionalBits) + scaled / scale;
        std::string candidate = (value.Raw < 0 ? "-" : "") + std::to_string(whole);
        if (decimals > 0)
            candidate += FractionSeparator + std::to_string(scale + scaled % scale).substr(1);
        if (decimals == Format::MostDecimals || (whole <= largestWhole && FromExactText<Format>(candidate) == value))
        {
            text += candidate;
            return;
        }
    }
}

// ---- The lenient reading of single texts: five decimals, each truncated ----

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

template<class Format>
typename Format::Number ParseDecimals(std::string_view digits)
{
    constexpr size_t DecimalsRead = 5;
    std::string padded(digits.substr(0, DecimalsRead));
    padded.resize(DecimalsRead, '0');
    int64_t raw = 0;
    for (size_t i = 0; i < DecimalsRead; ++i)
    {
        if (padded[i] < '0' || padded[i] > '9')
            ThrowNotANumber(digits);
        if (i < Format::ParseMulTable.size())
            raw += (padded[i] - '0') * (Format::Number::FractionRange / Format::ParseMulTable[i]);
    }
    return Format::Number::FromRaw(static_cast<typename Format::RawValue>(raw));
}

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view WhiteSpace = " \t\r\n\v\f";
    const size_t first = text.find_first_not_of(WhiteSpace);
    return first == std::string_view::npos ? std::string_view{}
                                           : text.substr(first, text.find_last_not_of(WhiteSpace) - first + 1);
}

template<class Format>
typename Format::Number ParseLenient(std::optional<std::string_view> value)
{
    using Number = typename Format::Number;
    if (!value)
        return Number::One;
    const std::string_view text = Trimmed(*value);
    if (text.empty())
        return Number::Zero;

    const bool isNegative = text.starts_with('-');
    const std::string_view unsignedText = text.substr(isNegative);
    const size_t separator = unsignedText.find(FractionSeparator);
    if (unsignedText.empty() || unsignedText == "." ||
        (separator != std::string_view::npos &&
            unsignedText.find(FractionSeparator, separator + 1) != std::string_view::npos))
        throw FormatException(std::string(text));

    const std::string_view whole = unsignedText.substr(0, separator);
    const std::string_view decimals =
        separator == std::string_view::npos ? std::string_view{} : unsignedText.substr(separator + 1);
    if (decimals.empty())
    {
        const Number result = Number::ParseInteger(whole);
        return isNegative ? -result : result;
    }

    const int64_t integer = whole.empty() ? 0 : ParseWhole(whole);
    if (integer < 0 || integer > Number::MaxValue.AsInt())
        throw OverflowException("'" + std::string(text) + "' does not fit in a fixed-point number.");
    const Number result = Number(integer) + ParseDecimals<Format>(decimals);
    return isNegative ? -result : result;
}

void CheckRatio(int64_t numerator, int64_t denominator)
{
    if (numerator < 0 || denominator < 0)
        throw ArgumentException("Ratio must be positive.");
}

}

SingleFix SingleFix::Mix(int32_t integer, int32_t numerator, int32_t denominator)
{
    CheckRatio(numerator, denominator);
    if (denominator == 0)
        return Zero;
    const int64_t fraction = (int64_t{numerator} * FractionRange / denominator) & FractionMask;
    return FromRaw(static_cast<int32_t>(int64_t{integer} * FractionRange + (integer < 0 ? -fraction : fraction)));
}

SingleFix SingleFix::Parse(std::optional<std::string_view> value) { return ParseLenient<SingleFixFormat>(value); }
SingleFix SingleFix::ParseFractions(std::string_view digits) { return ParseDecimals<SingleFixFormat>(digits); }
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

std::string SingleFix::ToString() const { return ToDecimalText<SingleFixFormat>(*this); }
void SingleFix::AppendTo(std::string& text) const { AppendExactText<SingleFixFormat>(*this, text); }
SingleFix SingleFix::FromText(std::string_view digits) { return FromExactText<SingleFixFormat>(digits); }

Fix Fix::Mix(int64_t integer, int64_t numerator, int64_t denominator)
{
    CheckRatio(numerator, denominator);
    if (denominator == 0)
        return Zero;
    const auto shifted = static_cast<int64_t>(static_cast<uint64_t>(numerator) << FractionalBits);
    const Fix fraction = FromRaw((shifted / denominator) & FractionMask);
    return integer < 0 ? Fix(integer) - fraction : Fix(integer) + fraction;
}

Fix Fix::Parse(std::optional<std::string_view> value) { return ParseLenient<FixFormat>(value); }
Fix Fix::ParseFractions(std::string_view digits) { return ParseDecimals<FixFormat>(digits); }
Fix Fix::ParseInteger(std::string_view digits) { return ParseWhole(digits); }

namespace
{

int64_t NextLong(Random& random)
{
    std::array<uint8_t, 8> bytes;
    random.NextBytes(bytes);
    uint64_t value = 0;
    for (size_t i = bytes.size(); i-- > 0;)
        value = value << 8 | bytes[i];
    return static_cast<int64_t>(value);
}

}

Fix Fix::GetRandom(Random& random)
{
    const auto numerator =
        static_cast<unsigned __int128>(Wrapping::Magnitude(Wrapping::Remainder(NextLong(random), INT64_MAX)));
    return FromRaw(static_cast<int64_t>(((numerator << (FractionalBits + 1)) / INT64_MAX + 1) >> 1));
}

Fix Fix::GetRandom(Random& random, Fix minValue, Fix maxValue)
{
    const int64_t range = (maxValue - minValue).Raw;
    return minValue + FromRaw(static_cast<int64_t>(Wrapping::Magnitude(Wrapping::Remainder(NextLong(random), range))));
}

std::string Fix::ToString() const { return ToDecimalText<FixFormat>(*this); }
void Fix::AppendTo(std::string& text) const { AppendExactText<FixFormat>(*this, text); }
Fix Fix::FromText(std::string_view digits) { return FromExactText<FixFormat>(digits); }

void FixConst::ThrowOverflow() { throw OverflowException(); }

}
