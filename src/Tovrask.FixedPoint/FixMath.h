#pragma once

#include "Tovrask.FixedPoint/FixVec.h"

#include <array>

// Angles are in degrees everywhere.
namespace Tovrask::FixedPoint::FixMath
{

inline constexpr FixConst PiConst = FixConst::FromRaw(0x3243F6A89);
inline constexpr FixConst EConst = FixConst::FromRaw(0x2B7E15163);
inline constexpr FixConst Log2EConst = FixConst::FromRaw(0x171547653);
inline constexpr FixConst Log210Const = FixConst::FromRaw(0x35269E12F);
inline constexpr FixConst Ln2Const = FixConst::FromRaw(0xB17217F8);
inline constexpr FixConst Log102Const = FixConst::FromRaw(0x4D104D42);

// 1/2!, 1/3! ... 1/15!: the terms of the exponential series.
inline constexpr std::array<FixConst, 14> InvFactConsts = []
{
    std::array<FixConst, 14> terms{};
    int64_t factorial = 1;
    for (int n = 2; FixConst & term : terms)
    {
        factorial *= n++;
        term = FixConst::FromRaw((Fix::FractionRange + factorial / 2) / factorial);
    }
    return terms;
}();

inline constexpr SingleFix Pi = PiConst;
inline constexpr SingleFix E = EConst;
inline constexpr SingleFix Log2E = Log2EConst;
inline constexpr SingleFix Log210 = Log210Const;
inline constexpr SingleFix Ln2 = Ln2Const;
inline constexpr SingleFix Log10_2 = Log102Const;

constexpr Fix Abs(Fix value) { return value < Fix::Zero ? -value : value; }
constexpr SingleFix Abs(SingleFix value) { return value < SingleFix::Zero ? -value : value; }
constexpr Fix Min(Fix first, Fix second) { return first < second ? first : second; }
constexpr Fix Max(Fix first, Fix second) { return second < first ? first : second; }
constexpr SingleFix Max(SingleFix first, SingleFix second) { return second < first ? first : second; }
constexpr Fix Clamp(Fix current, Fix min, Fix max) { return current < min ? min : max < current ? max : current; }
constexpr SingleFix Clamp(SingleFix current, SingleFix min, SingleFix max)
{
    return current < min ? min : max < current ? max : current;
}

constexpr Fix Floor(Fix value) { return Fix::FromRaw(value.Raw & Fix::IntegerMask); }
// Halves are rounded up.
constexpr Fix Rounded(Fix value) { return Floor(value + Fix::_0_5); }
constexpr FixVec2 Rounded(FixVec2 vector) { return {Rounded(vector.X), Rounded(vector.Y)}; }
// Rounds down, unless the next whole number is at most `roundUpTolerance` away. Always rounds negative values down.
constexpr Fix Floor(Fix value, Fix roundUpTolerance)
{
    return roundUpTolerance < Fix::One - value % Fix::One ? Floor(value) : Rounded(value);
}
constexpr SingleFix Ceiling(SingleFix value)
{
    return SingleFix::FromRaw(
        static_cast<int32_t>((static_cast<uint32_t>(value.Raw) + SingleFix::FractionMask) & SingleFix::IntegerMask));
}

// Returns the exact root, truncated, even if std::sqrt is not exact.
Fix Sqrt(Fix value);
Fix Cos(Fix degrees);
Fix Sin(Fix degrees);
Fix Atan2(Fix y, Fix x);
Fix Acos(Fix value);

// Rotates counter-clockwise if `degrees` is positive.
FixVec2 Rotate(FixVec2 vector, Fix degrees);
Fix Distance(FixVec2 a, FixVec2 b);
constexpr Fix SquaredDistance(FixVec2 a, FixVec2 b) { return (a - b).Dot(a - b); }
constexpr FixVec2 Lerp(FixVec2 start, FixVec2 end, Fix time) { return start * (Fix::One - time) + end * time; }

}

namespace Tovrask::FixedPoint
{

constexpr bool Approximately(Fix fix, Fix to, Fix threshold = Fix::_0_01)
{
    return FixMath::Abs(fix - to) <= threshold;
}
constexpr Fix MultiplyByPercentage(Fix fix, Fix percentage) { return fix * (percentage * Fix::_0_01); }
constexpr Fix BoostedBy(Fix fix, Fix percentageBoost) { return fix + MultiplyByPercentage(fix, percentageBoost); }

}
