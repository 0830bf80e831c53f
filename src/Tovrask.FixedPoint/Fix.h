#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Tovrask::FixedPoint
{

class Random;
struct FixConst;

template<class T>
concept WholeNumber = std::integral<T> && !std::same_as<T, bool>;

namespace Wrapping
{

// The result is unsigned, because the smallest int64_t has no positive counterpart.
constexpr uint64_t Magnitude(int64_t value)
{
    return value < 0 ? 0 - static_cast<uint64_t>(value) : static_cast<uint64_t>(value);
}

constexpr int64_t Signed(uint64_t magnitude, bool isNegative)
{
    return static_cast<int64_t>(isNegative ? 0 - magnitude : magnitude);
}

constexpr int64_t Add(int64_t left, int64_t right)
{
    return static_cast<int64_t>(static_cast<uint64_t>(left) + static_cast<uint64_t>(right));
}

constexpr int64_t Subtract(int64_t left, int64_t right)
{
    return static_cast<int64_t>(static_cast<uint64_t>(left) - static_cast<uint64_t>(right));
}

// A zero divisor gives zero. If the smallest value is divided by -1, the result wraps, because a normal division would
// crash.
constexpr int64_t Divide(int64_t dividend, int64_t divisor)
{
    if (divisor == 0)
        return 0;
    return divisor == -1 ? Subtract(0, dividend) : dividend / divisor;
}

constexpr int64_t Remainder(int64_t dividend, int64_t divisor)
{
    return divisor == 0 || divisor == -1 ? 0 : dividend % divisor;
}

}

// Returns the magnitude of a number's fraction in millionths, rounded half up.
template<int FractionalBits>
constexpr int64_t FractionInMillionths(int64_t raw)
{
    constexpr int64_t Range = int64_t{1} << FractionalBits;
    const int64_t low = raw & (Range - 1);
    if (low == 0)
        return 0;

    const int64_t magnitude = raw < 0 ? Range - low : low;
    return (magnitude * 1000000 + Range / 2) >> FractionalBits;
}

// The compact fixed-point number of authored data, with 16 whole bits and 16 fraction bits. Its arithmetic saturates.
struct SingleFix
{
    static constexpr int FractionalBits = 16;
    static constexpr int IntegerBits = 16;
    static constexpr int32_t FractionMask = 0xFFFF;
    static constexpr int32_t IntegerMask = -65536;
    static constexpr int32_t FractionRange = 65536;
    static constexpr int32_t MinInteger = -32768;
    static constexpr int32_t MaxInteger = 32767;

    static const SingleFix Zero;
    static const SingleFix One;
    static const SingleFix MinValue;
    static const SingleFix MaxValue;
    static const SingleFix Epsilon;
    static const SingleFix _0_1;
    static const SingleFix _0_01;
    static const SingleFix _0_5;
    static const SingleFix _0_05;
    static const SingleFix _0_25;

    int32_t Raw = 0;

    constexpr SingleFix() = default;
    template<WholeNumber T>
    constexpr SingleFix(T value) : Raw(static_cast<int32_t>(static_cast<uint32_t>(value) << FractionalBits))
    {
    }
    constexpr SingleFix(FixConst value);
    static constexpr SingleFix FromRaw(int32_t raw)
    {
        SingleFix result;
        result.Raw = raw;
        return result;
    }

    // A positive quotient is rounded half up.
    static constexpr SingleFix Ratio(int32_t numerator, int32_t denominator)
    {
        return FromRaw(static_cast<int32_t>((Wrapping::Divide(int64_t{numerator} * 131072, denominator) + 1) >> 1));
    }
    static SingleFix Mix(int32_t integer, int32_t numerator, int32_t denominator);

    static SingleFix Parse(std::optional<std::string_view> value);
    static SingleFix ParseFractions(std::string_view digits);
    static SingleFix ParseInteger(std::string_view digits);
    static SingleFix GetRandom(Random& random);
    static SingleFix GetRandom(Random& random, SingleFix minValue, SingleFix maxValue);

    // Truncated toward zero.
    constexpr int32_t AsInt() const
    {
        return Raw > 0 ? Raw >> FractionalBits : static_cast<int32_t>((int64_t{Raw} + FractionMask) >> FractionalBits);
    }
    constexpr int32_t Fraction() const { return static_cast<int32_t>(FractionInMillionths<FractionalBits>(Raw)); }
    double AsDoubleUnsafe() const { return Raw / 65536.0; }
    float AsFloatUnsafe() const { return static_cast<float>(AsDoubleUnsafe()); }

    std::string ToString() const;
    // AppendTo writes the shortest decimal from which FromText reads the same number. FromText rounds to the nearest
    // number. If two numbers are equally near, FromText returns the one whose Raw is even.
    void AppendTo(std::string& text) const;
    static SingleFix FromText(std::string_view digits);

    friend constexpr auto operator<=>(SingleFix left, SingleFix right) = default;
    friend constexpr bool operator==(SingleFix left, SingleFix right) = default;

    friend constexpr SingleFix operator+(SingleFix left, SingleFix right)
    {
        return Saturated(int64_t{left.Raw} + right.Raw);
    }
    friend constexpr SingleFix operator-(SingleFix left, SingleFix right)
    {
        return Saturated(int64_t{left.Raw} - right.Raw);
    }
    friend constexpr SingleFix operator*(SingleFix left, SingleFix right)
    {
        return Saturated((int64_t{left.Raw} * right.Raw + FractionRange / 2) >> FractionalBits);
    }
    friend constexpr SingleFix operator/(SingleFix left, SingleFix right)
    {
        return Saturated((Wrapping::Divide(int64_t{left.Raw} * 131072, right.Raw) + 1) >> 1);
    }
    friend constexpr SingleFix operator%(SingleFix left, SingleFix right)
    {
        return FromRaw(static_cast<int32_t>(Wrapping::Remainder(left.Raw, right.Raw)));
    }
    friend constexpr SingleFix operator<<(SingleFix value, int count)
    {
        return FromRaw(static_cast<int32_t>(static_cast<uint32_t>(value.Raw) << (count & 31)));
    }
    friend constexpr SingleFix operator>>(SingleFix value, int count) { return FromRaw(value.Raw >> (count & 31)); }
    constexpr SingleFix operator-() const { return FromRaw(static_cast<int32_t>(0 - static_cast<uint32_t>(Raw))); }
    constexpr SingleFix operator+() const { return *this; }

    constexpr SingleFix& operator+=(SingleFix other) { return *this = *this + other; }
    constexpr SingleFix& operator-=(SingleFix other) { return *this = *this - other; }
    constexpr SingleFix& operator*=(SingleFix other) { return *this = *this * other; }
    constexpr SingleFix& operator/=(SingleFix other) { return *this = *this / other; }

private:
    static constexpr SingleFix Saturated(int64_t raw)
    {
        return FromRaw(static_cast<int32_t>(raw < INT32_MIN ? INT32_MIN : raw > INT32_MAX ? INT32_MAX : raw));
    }
};

inline constexpr SingleFix SingleFix::Zero = FromRaw(0);
inline constexpr SingleFix SingleFix::One = FromRaw(65536);
inline constexpr SingleFix SingleFix::MinValue = FromRaw(INT32_MIN);
inline constexpr SingleFix SingleFix::MaxValue = FromRaw(INT32_MAX);
inline constexpr SingleFix SingleFix::Epsilon = FromRaw(1);
inline constexpr SingleFix SingleFix::_0_1 = FromRaw(6554);
inline constexpr SingleFix SingleFix::_0_01 = FromRaw(655);
inline constexpr SingleFix SingleFix::_0_5 = FromRaw(32768);
inline constexpr SingleFix SingleFix::_0_05 = FromRaw(3277);
inline constexpr SingleFix SingleFix::_0_25 = FromRaw(16384);

// The fixed-point number that battles calculate with. It has 32 whole and 32 fraction bits. Its arithmetic wraps.
struct Fix
{
    static constexpr int FractionalBits = 32;
    static constexpr int IntegerBits = 32;
    static constexpr int HalfFractionalBits = 16;
    static constexpr int64_t FractionMask = 0xFFFFFFFF;
    static constexpr int64_t IntegerMask = -4294967296;
    static constexpr int64_t FractionRange = 4294967296;
    static constexpr int64_t MinLong = INT32_MIN;
    static constexpr int64_t MaxLong = INT32_MAX;

    static const Fix Zero;
    static const Fix One;
    static const Fix MinValue;
    static const Fix MaxValue;
    static const Fix Epsilon;
    static const Fix _0_1;
    static const Fix _0_01;
    static const Fix _0_5;
    static const Fix _0_05;
    static const Fix _0_25;

    int64_t Raw = 0;

    constexpr Fix() = default;
    // Only the low 32 bits of a wider number are kept.
    template<WholeNumber T>
    constexpr Fix(T value) : Raw(static_cast<int64_t>(static_cast<uint64_t>(value) << FractionalBits))
    {
    }
    // Converts through six decimals. So 0.5 stays 0.5, but an authored 0.1 becomes 0.100006. Battles depend on this.
    constexpr Fix(SingleFix value) : Raw(value.Raw * (FractionRange / SingleFix::FractionRange))
    {
        if ((value.Raw & SingleFix::FractionMask) == 0)
            return;

        const int64_t fraction = (int64_t{value.Fraction()} << FractionalBits) / 1000000;
        Raw = int64_t{value.AsInt()} * FractionRange + (value.Raw < 0 ? -fraction : fraction);
    }
    constexpr Fix(FixConst value);
    static constexpr Fix FromRaw(int64_t raw)
    {
        Fix result;
        result.Raw = raw;
        return result;
    }
    // Converts a raw value of Fix to a raw value of SingleFix, rounded half up.
    static constexpr int64_t ConvertRawToHalfStorage(int64_t valueRaw)
    {
        return Wrapping::Add(valueRaw, 0x8000) >> HalfFractionalBits;
    }

    // A positive quotient is rounded half up. Only the low 31 bits of the numerator count.
    static constexpr Fix Ratio(int64_t numerator, int64_t denominator)
    {
        const auto shifted = static_cast<int64_t>(static_cast<uint64_t>(numerator) << (FractionalBits + 1));
        return FromRaw(Wrapping::Add(Wrapping::Divide(shifted, denominator), 1) >> 1);
    }
    static Fix Mix(int64_t integer, int64_t numerator, int64_t denominator);

    static Fix Parse(std::optional<std::string_view> value);
    static Fix ParseFractions(std::string_view digits);
    static Fix ParseInteger(std::string_view digits);
    // Each call takes eight numbers from the generator.
    static Fix GetRandom(Random& random); // from 0 to 1
    static Fix GetRandom(Random& random, Fix minValue, Fix maxValue);

    // Truncated toward zero.
    constexpr int32_t AsInt() const { return static_cast<int32_t>(AsLong()); }
    constexpr int64_t AsLong() const { return (Raw >> FractionalBits) + (Raw < 0 && (Raw & FractionMask) != 0); }
    constexpr int64_t Fraction() const { return FractionInMillionths<FractionalBits>(Raw); }
    double AsDoubleUnsafe() const
    {
        return static_cast<double>(Raw >> FractionalBits) + static_cast<double>(Raw & FractionMask) / 4294967296.0;
    }
    float AsFloatUnsafe() const { return static_cast<float>(AsDoubleUnsafe()); }

    std::string ToString() const;
    // AppendTo writes the shortest decimal from which FromText reads the same number. FromText rounds to the nearest
    // number. If two numbers are equally near, FromText returns the one whose Raw is even.
    void AppendTo(std::string& text) const;
    static Fix FromText(std::string_view digits);

    friend constexpr auto operator<=>(Fix left, Fix right) = default;
    friend constexpr bool operator==(Fix left, Fix right) = default;

    friend constexpr Fix operator+(Fix left, Fix right) { return FromRaw(Wrapping::Add(left.Raw, right.Raw)); }
    friend constexpr Fix operator-(Fix left, Fix right) { return FromRaw(Wrapping::Subtract(left.Raw, right.Raw)); }
    // Each operand first loses its 16 lowest bits. So 100 * 0.01 is only 0.99945.
    friend constexpr Fix operator*(Fix left, Fix right)
    {
        const uint64_t product = (Wrapping::Magnitude(left.Raw) >> HalfFractionalBits) *
                                 (Wrapping::Magnitude(right.Raw) >> HalfFractionalBits);
        return FromRaw(Wrapping::Signed(product, (left.Raw < 0) != (right.Raw < 0)));
    }
    // The quotient has 16 fraction bits, and a dividend of 32768 or more overflows: 32768 / 2 is -16384. Battles depend
    // on this.
    friend constexpr Fix operator/(Fix left, Fix right)
    {
        const auto dividend = static_cast<int64_t>(Wrapping::Magnitude(left.Raw) << HalfFractionalBits);
        const auto divisor = static_cast<int64_t>(Wrapping::Magnitude(right.Raw));
        // Dividing by one needs only a shift, which is faster.
        const int64_t quotient =
            divisor == FractionRange ? dividend / FractionRange : Wrapping::Divide(dividend, divisor);
        return FromRaw(
            Wrapping::Signed(static_cast<uint64_t>(quotient) << HalfFractionalBits, (left.Raw < 0) != (right.Raw < 0)));
    }
    friend constexpr Fix operator%(Fix left, Fix right) { return FromRaw(Wrapping::Remainder(left.Raw, right.Raw)); }
    friend constexpr Fix operator<<(Fix value, int count)
    {
        return FromRaw(static_cast<int64_t>(static_cast<uint64_t>(value.Raw) << (count & 63)));
    }
    friend constexpr Fix operator>>(Fix value, int count) { return FromRaw(value.Raw >> (count & 63)); }
    constexpr Fix operator-() const { return FromRaw(Wrapping::Subtract(0, Raw)); }
    constexpr Fix operator+() const { return *this; }

    constexpr Fix& operator+=(Fix other) { return *this = *this + other; }
    constexpr Fix& operator-=(Fix other) { return *this = *this - other; }
    constexpr Fix& operator*=(Fix other) { return *this = *this * other; }
    constexpr Fix& operator/=(Fix other) { return *this = *this / other; }
};

inline constexpr Fix Fix::Zero = FromRaw(0);
inline constexpr Fix Fix::One = FromRaw(4294967296);
inline constexpr Fix Fix::MinValue = FromRaw(INT64_MIN);
inline constexpr Fix Fix::MaxValue = FromRaw(INT64_MAX);
inline constexpr Fix Fix::Epsilon = FromRaw(1);
inline constexpr Fix Fix::_0_1 = FromRaw(429496730);
inline constexpr Fix Fix::_0_01 = FromRaw(42949673);
inline constexpr Fix Fix::_0_5 = FromRaw(2147483648);
inline constexpr Fix Fix::_0_05 = FromRaw(214748365);
inline constexpr Fix Fix::_0_25 = FromRaw(1073741824);

// Converts a double, usually a decimal literal, to a fixed-point number.
struct FixConst
{
    int64_t Raw = 0;

    constexpr FixConst() = default;
    constexpr FixConst(double value)
    {
        if (!(value >= -2147483648.0 && value < 2147483648.0))
            ThrowOverflow();
        auto whole = static_cast<int64_t>(value);
        if (static_cast<double>(whole) > value)
            --whole; // rounds down like std::floor, which is not constexpr
        const double fraction = value - static_cast<double>(whole);
        Raw = static_cast<int64_t>(fraction * Fix::FractionRange + 0.5) + whole * Fix::FractionRange;
    }
    static constexpr FixConst FromRaw(int64_t raw)
    {
        FixConst result;
        result.Raw = raw;
        return result;
    }

private:
    [[noreturn]] static void ThrowOverflow();
};

constexpr SingleFix::SingleFix(FixConst value) : Raw(static_cast<int32_t>(Fix::ConvertRawToHalfStorage(value.Raw))) {}
constexpr Fix::Fix(FixConst value) : Raw(value.Raw) {}

}
