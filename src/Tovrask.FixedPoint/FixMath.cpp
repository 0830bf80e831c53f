#include "Tovrask.FixedPoint/FixMath.h"

#include "Base/Errors.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstddef>

namespace Tovrask::FixedPoint
{

namespace
{

constexpr int QuarterSineResPower = 2;
constexpr int64_t QuarterDegreesPerTurn = 360 << QuarterSineResPower;
constexpr int64_t QuarterDegreesPerQuadrant = QuarterDegreesPerTurn / 4;

// The sine of every quarter of a degree from 0 to 90.
constexpr std::array<int64_t, 361> QuarterSineConsts{0x0, 0x11DF42F, 0x23BE6F9, 0x359D6F9, 0x477C2CB, 0x595A90A,
    0x6B38851, 0x7D15F3C, 0x8EF2C65, 0xA0CEE69, 0xB2AA3E2, 0xC484B6D, 0xD65E3A4, 0xE836B25, 0xFA0E089, 0x10BE426D,
    0x11DB8F6D, 0x12F8C626, 0x1415E532, 0x1532EB2F, 0x164FD6B9, 0x176CA66C, 0x188958E5, 0x19A5ECC0, 0x1AC2609B,
    0x1BDEB313, 0x1CFAE2C5, 0x1E16EE4E, 0x1F32D44C, 0x204E935D, 0x216A2A1F, 0x2285972F, 0x23A0D92D, 0x24BBEEB7,
    0x25D6D66B, 0x26F18EE9, 0x280C16CF, 0x29266CBE, 0x2A408F55, 0x2B5A7D35, 0x2C7434FC, 0x2D8DB54C, 0x2EA6FCC6,
    0x2FC00A0B, 0x30D8DBBB, 0x31F17079, 0x3309C6E6, 0x3421DDA5, 0x3539B359, 0x365146A3, 0x37689627, 0x387FA08A,
    0x3996646E, 0x3AACE077, 0x3BC3134B, 0x3CD8FB8E, 0x3DEE97E6, 0x3F03E6F7, 0x4018E769, 0x412D97E1, 0x4241F706,
    0x43560380, 0x4469BBF5, 0x457D1F0F, 0x46902B75, 0x47A2DFD0, 0x48B53AC9, 0x49C73B0A, 0x4AD8DF3E, 0x4BEA260E,
    0x4CFB0E27, 0x4E0B9632, 0x4F1BBCDD, 0x502B80D3, 0x513AE0C2, 0x5249DB57, 0x53586F40, 0x54669B2B, 0x55745DC8,
    0x5681B5C5, 0x578EA1D2, 0x589B20A1, 0x59A730E1, 0x5AB2D145, 0x5BBE007F, 0x5CC8BD41, 0x5DD3063F, 0x5EDCDA2B,
    0x5FE637BC, 0x60EF1DA4, 0x61F78A9B, 0x62FF7D55, 0x6406F48A, 0x650DEEF1, 0x66146B42, 0x671A6836, 0x681FE484,
    0x6924DEE8, 0x6A29561B, 0x6B2D48D9, 0x6C30B5DD, 0x6D339BE3, 0x6E35F9A9, 0x6F37CDEC, 0x7039176B, 0x7139D4E4,
    0x723A0517, 0x7339A6C4, 0x7438B8AD, 0x75373993, 0x76352839, 0x77328361, 0x782F49D1, 0x792B7A4B, 0x7A271396,
    0x7B221478, 0x7C1C7BB8, 0x7D16481C, 0x7E0F786E, 0x7F080B77, 0x80000000, 0x80F754D4, 0x81EE08BE, 0x82E41A8B,
    0x83D98908, 0x84CE5302, 0x85C27748, 0x86B5F4A9, 0x87A8C9F5, 0x889AF5FF, 0x898C7796, 0x8A7D4D8E, 0x8B6D76BC,
    0x8C5CF1F1, 0x8D4BBE05, 0x8E39D9CD, 0x8F274421, 0x9013FBD6, 0x90FFFFC8, 0x91EB4ECE, 0x92D5E7C4, 0x93BFC984,
    0x94A8F2EB, 0x959162D7, 0x96791824, 0x976011B2, 0x98464E60, 0x992BCD10, 0x9A108CA3, 0x9AF48BFB, 0x9BD7C9FD,
    0x9CBA458C, 0x9D9BFD8E, 0x9E7CF0E9, 0x9F5D1E86, 0xA03C854B, 0xA11B2422, 0xA1F8F9F6, 0xA2D605B2, 0xA3B24641,
    0xA48DBA92, 0xA5686192, 0xA6423A30, 0xA71B435D, 0xA7F37C0A, 0xA8CAE329, 0xA9A177AD, 0xAA77388A, 0xAB4C24B7,
    0xAC203B29, 0xACF37AD7, 0xADC5E2BB, 0xAE9771CC, 0xAF682707, 0xB0380167, 0xB106FFE7, 0xB1D52187, 0xB2A26544,
    0xB36ECA20, 0xB43A4F19, 0xB504F334, 0xB5CEB572, 0xB69794D9, 0xB75F906D, 0xB826A735, 0xB8ECD839, 0xB9B22281,
    0xBA768517, 0xBB39FF06, 0xBBFC8F5B, 0xBCBE3522, 0xBD7EEF69, 0xBE3EBD42, 0xBEFD9DBB, 0xBFBB8FE7, 0xC07892D9,
    0xC134A5A5, 0xC1EFC761, 0xC2A9F722, 0xC3633401, 0xC41B7D16, 0xC4D2D17D, 0xC589304E, 0xC63E98A9, 0xC6F309A9,
    0xC7A6826E, 0xC8590217, 0xC90A87C7, 0xC9BB12A0, 0xCA6AA1C5, 0xCB19345B, 0xCBC6C988, 0xCC736075, 0xCD1EF849,
    0xCDC9902F, 0xCE732751, 0xCF1BBCDD, 0xCFC34FFF, 0xD069DFE7, 0xD10F6BC4, 0xD1B3F2C9, 0xD2577427, 0xD2F9EF14,
    0xD39B62C4, 0xD43BCE6D, 0xD4DB3148, 0xD5798A8E, 0xD616D979, 0xD6B31D45, 0xD74E552F, 0xD7E88075, 0xD8819E58,
    0xD919AE16, 0xD9B0AEF4, 0xDA46A035, 0xDADB811E, 0xDB6F50F4, 0xDC020EFF, 0xDC93BA89, 0xDD2452DC, 0xDDB3D743,
    0xDE42470B, 0xDECFA182, 0xDF5BE5F8, 0xDFE713BF, 0xE0712A27, 0xE0FA2886, 0xE1820E30, 0xE208DA7B, 0xE28E8CC0,
    0xE3132458, 0xE396A09C, 0xE41900EA, 0xE49A449E, 0xE51A6B17, 0xE59973B6, 0xE6175DDB, 0xE69428E9, 0xE70FD446,
    0xE78A5F56, 0xE803C981, 0xE87C1230, 0xE8F338CB, 0xE9693CBF, 0xE9DE1D78, 0xEA51DA64, 0xEAC472F4, 0xEB35E697,
    0xEBA634C1, 0xEC155CE6, 0xEC835E7A, 0xECF038F4, 0xED5BEBCD, 0xEDC6767E, 0xEE2FD882, 0xEE981156, 0xEEFF2078,
    0xEF650567, 0xEFC9BFA4, 0xF02D4EB1, 0xF08FB213, 0xF0F0E94D, 0xF150F3E8, 0xF1AFD16B, 0xF20D8160, 0xF26A0352,
    0xF2C556CD, 0xF31F7B60, 0xF378709A, 0xF3D0360C, 0xF426CB49, 0xF47C2FE4, 0xF4D06374, 0xF523658E, 0xF57535CC,
    0xF5C5D3C7, 0xF6153F1B, 0xF6637764, 0xF6B07C42, 0xF6FC4D53, 0xF746EA3A, 0xF7905299, 0xF7D88615, 0xF81F8453,
    0xF8654CFC, 0xF8A9DFB7, 0xF8ED3C30, 0xF92F6212, 0xF970510A, 0xF9B008C9, 0xF9EE88FE, 0xFA2BD15B, 0xFA67E194,
    0xFAA2B95E, 0xFADC586F, 0xFB14BE80, 0xFB4BEB4A, 0xFB81DE88, 0xFBB697F8, 0xFBEA1756, 0xFC1C5C64, 0xFC4D66E2,
    0xFC7D3693, 0xFCABCB3C, 0xFCD924A1, 0xFD05428C, 0xFD3024C4, 0xFD59CB15, 0xFD82354A, 0xFDA96330, 0xFDCF5497,
    0xFDF40950, 0xFE17812D, 0xFE39BC01, 0xFE5AB9A2, 0xFE7A79E7, 0xFE98FCA8, 0xFEB641BE, 0xFED24907, 0xFEED125D,
    0xFF069DA1, 0xFF1EEAB2, 0xFF35F971, 0xFF4BC9C3, 0xFF605B8C, 0xFF73AEB1, 0xFF85C31C, 0xFF9698B6, 0xFFA62F69,
    0xFFB48722, 0xFFC19FCF, 0xFFCD7960, 0xFFD813C6, 0xFFE16EF4, 0xFFE98ADE, 0xFFF0677A, 0xFFF604C0, 0xFFFA62A8,
    0xFFFD812D, 0xFFFF604B, 0x100000000};

// The angles whose tangents are 1, 1/2, 1/4 ... in degrees.
constexpr std::array<int64_t, 24> CordicAngleConsts{0x2D00000000, 0x1A90A731A6, 0xE0947407D, 0x72001124A, 0x3938AA64C,
    0x1CA3794E5, 0xE52A1AB2, 0x7296D7A1, 0x394BA51C, 0x1CA5D9B7, 0xE52EDC1, 0x72976FD, 0x394BB82, 0x1CA5DC2, 0xE52EE1,
    0x729770, 0x394BB8, 0x1CA5DC, 0xE52EE, 0x72977, 0x394BC, 0x1CA5E, 0xE52F, 0x7297};

// Converts the constants to SingleFix first, so that they have the same precision as authored numbers.
template<size_t Count>
constexpr std::array<Fix, Count> ThroughSingleFix(const std::array<int64_t, Count>& constants)
{
    std::array<Fix, Count> result;
    for (size_t i = 0; i < Count; ++i)
        result[i] = SingleFix(FixConst::FromRaw(constants[i]));
    return result;
}

constexpr std::array<Fix, 361> QuarterSine = ThroughSingleFix(QuarterSineConsts);
constexpr std::array<Fix, 24> CordicAngles = ThroughSingleFix(CordicAngleConsts);

Fix CosRawLookup(uint64_t quarterDegrees)
{
    const uint64_t angle = quarterDegrees % QuarterDegreesPerTurn;
    const uint64_t inQuadrant = angle % QuarterDegreesPerQuadrant;
    switch (angle / QuarterDegreesPerQuadrant)
    {
    case 0:
        return QuarterSine[QuarterDegreesPerQuadrant - inQuadrant];
    case 1:
        return -QuarterSine[inQuadrant];
    case 2:
        return -QuarterSine[QuarterDegreesPerQuadrant - inQuadrant];
    default:
        return QuarterSine[inQuadrant];
    }
}

// Interpolates between the cosines of the two nearest quarters of a degree.
Fix CosRaw(Fix degrees)
{
    constexpr int StepBits = Fix::FractionalBits - QuarterSineResPower;
    constexpr int64_t Step = int64_t{1} << StepBits;
    const uint64_t angle = Wrapping::Magnitude(degrees.Raw); // A negative angle has the same cosine.
    const uint64_t index = angle >> StepBits;
    const auto position = static_cast<int64_t>(angle & (Step - 1));
    const int64_t before = CosRawLookup(index).Raw;
    if (position == 0)
        return Fix::FromRaw(before);
    return Fix::FromRaw((before * (Step - position) + CosRawLookup(index + 1).Raw * position + Step / 2) >> StepBits);
}

// Returns the exact root, truncated. The estimate from std::sqrt can be wrong by a few units, so it is corrected.
uint64_t ExactRoot(unsigned __int128 square, double estimate)
{
    auto root = static_cast<uint64_t>(estimate);
    while (static_cast<unsigned __int128>(root) * root > square)
        --root;
    while (static_cast<unsigned __int128>(root + 1) * (root + 1) <= square)
        ++root;
    return root;
}

}

Fix FixMath::Sqrt(Fix value)
{
    if (value < Fix::Zero)
        throw ArgumentOutOfRangeException("value", "Value must be non-negative.");

    // The estimate is calculated from the 64-bit number, because converting the 128-bit square to double is slower.
    constexpr double RootOfFractionRange = 1 << Fix::HalfFractionalBits;
    const auto square = static_cast<unsigned __int128>(value.Raw) << Fix::FractionalBits;
    const double estimate = std::sqrt(static_cast<double>(value.Raw)) * RootOfFractionRange;
    return Fix::FromRaw(static_cast<int64_t>(ExactRoot(square, estimate)));
}

Fix FixMath::Cos(Fix degrees) { return CosRaw(degrees); }

Fix FixMath::Sin(Fix degrees) { return CosRaw(degrees - 90); }

Fix FixMath::Atan2(Fix y, Fix x)
{
    if (x == Fix::Zero && y == Fix::Zero)
        throw ArgumentOutOfRangeException("x", "x and y cannot both be 0.");
    if (x < Fix::Zero && y == Fix::Zero)
        return 180; // The steps below would only come close to this angle.

    // Rotates the vector into the right half of the plane, and then step by step onto the x axis.
    Fix angle = 0;
    if (x < Fix::Zero)
    {
        angle = y < Fix::Zero ? -90 : 90;
        const FixVec2 turned = y < Fix::Zero ? FixVec2(-y, x) : FixVec2(y, -x);
        x = turned.X;
        y = turned.Y;
    }
    for (int i = 0; i < static_cast<int>(CordicAngles.size()) && y != Fix::Zero; ++i)
    {
        const Fix step = CordicAngles[static_cast<size_t>(i)];
        const bool isAbove = y > Fix::Zero;
        const Fix shareOfX = x >> i;
        const Fix shareOfY = y >> i;
        x = isAbove ? x + shareOfY : x - shareOfY;
        y = isAbove ? y - shareOfX : y + shareOfX;
        angle = isAbove ? angle + step : angle - step;
    }
    return angle;
}

Fix FixMath::Acos(Fix value)
{
    value = Clamp(value, -1, 1);
    return Atan2(Sqrt((1 + value) * (1 - value)), value);
}

FixVec2 FixMath::Rotate(FixVec2 vector, Fix degrees)
{
    const Fix cosine = Cos(degrees);
    const Fix sine = Sin(degrees);
    return {vector.X * cosine - vector.Y * sine, vector.X * sine + vector.Y * cosine};
}

Fix FixMath::Distance(FixVec2 a, FixVec2 b) { return Sqrt(SquaredDistance(a, b)); }

SingleFix FixVec2Single::GetMagnitude() const
{
    // Calculates in half units, so that the root can be rounded half up.
    const auto square = 4 * static_cast<unsigned __int128>(int64_t{X.Raw} * X.Raw) +
                        4 * static_cast<unsigned __int128>(int64_t{Y.Raw} * Y.Raw);
    const uint64_t root = ExactRoot(square, std::sqrt(static_cast<double>(square)));
    return SingleFix::FromRaw(static_cast<int32_t>(std::min<uint64_t>((root + 1) >> 1, INT32_MAX)));
}

FixVec2Single FixVec2Single::Normalize() const { return IsZero() ? Zero : *this / GetMagnitude(); }

std::string FixVec2Single::ToString() const { return "(" + X.ToString() + ", " + Y.ToString() + ")"; }

Fix FixVec2::GetMagnitude() const { return FixMath::Sqrt(Dot(*this)); }

// If the vector is so short that its squares are 0, the result is zero, because dividing by zero gives zero.
FixVec2 FixVec2::Normalize() const { return *this / GetMagnitude(); }

std::string FixVec2::ToString() const { return "(" + X.ToString() + ", " + Y.ToString() + ")"; }

Fix FixVec3::GetMagnitude() const { return FixMath::Sqrt(Dot(*this)); }

FixVec3 FixVec3::Normalize() const
{
    const Fix magnitude = GetMagnitude();
    return {X / magnitude, Y / magnitude, Z / magnitude};
}

std::string FixVec3::ToString() const { return "(" + X.ToString() + ", " + Y.ToString() + ", " + Z.ToString() + ")"; }

}
