#pragma once

#include "Tovrask.FixedPoint/Fix.h"

namespace Base
{
struct RecordTable;
}

namespace Tovrask::FixedPoint
{

// A vector with SingleFix components, for positions in authored data.
struct FixVec2Single
{
    struct RecordMembers;
    static const RecordTable recordTable; // allows documents to contain this type

    static const FixVec2Single Zero;
    static const FixVec2Single One;
    static const FixVec2Single UnitX;
    static const FixVec2Single UnitY;

    SingleFix X;
    SingleFix Y;

    constexpr bool IsZero() const { return X == SingleFix::Zero && Y == SingleFix::Zero; }
    constexpr SingleFix Dot(FixVec2Single other) const { return X * other.X + Y * other.Y; }
    constexpr SingleFix Cross(FixVec2Single other) const { return X * other.Y - Y * other.X; }
    constexpr FixVec2Single ScalarAdd(SingleFix scalar) const { return {X + scalar, Y + scalar}; }
    constexpr FixVec2Single ScalarMultiply(SingleFix scalar) const { return {X * scalar, Y * scalar}; }
    SingleFix GetMagnitude() const;
    FixVec2Single Normalize() const;
    std::string ToString() const;

    friend constexpr bool operator==(FixVec2Single left, FixVec2Single right) = default;
    friend constexpr FixVec2Single operator+(FixVec2Single left, FixVec2Single right)
    {
        return {left.X + right.X, left.Y + right.Y};
    }
    friend constexpr FixVec2Single operator-(FixVec2Single left, FixVec2Single right)
    {
        return {left.X - right.X, left.Y - right.Y};
    }
    friend constexpr FixVec2Single operator+(FixVec2Single vector, SingleFix scalar)
    {
        return vector.ScalarAdd(scalar);
    }
    friend constexpr FixVec2Single operator+(SingleFix scalar, FixVec2Single vector)
    {
        return vector.ScalarAdd(scalar);
    }
    friend constexpr FixVec2Single operator-(FixVec2Single vector, SingleFix scalar)
    {
        return {vector.X - scalar, vector.Y - scalar};
    }
    friend constexpr FixVec2Single operator*(FixVec2Single vector, SingleFix scalar)
    {
        return vector.ScalarMultiply(scalar);
    }
    friend constexpr FixVec2Single operator*(SingleFix scalar, FixVec2Single vector)
    {
        return vector.ScalarMultiply(scalar);
    }
    friend constexpr FixVec2Single operator/(FixVec2Single vector, SingleFix scalar)
    {
        return {vector.X / scalar, vector.Y / scalar};
    }
    constexpr FixVec2Single operator-() const { return {-X, -Y}; }
    constexpr FixVec2Single operator+() const { return *this; }
};

inline constexpr FixVec2Single FixVec2Single::Zero{};
inline constexpr FixVec2Single FixVec2Single::One{1, 1};
inline constexpr FixVec2Single FixVec2Single::UnitX{1, 0};
inline constexpr FixVec2Single FixVec2Single::UnitY{0, 1};

// A position or direction on the board. X is across the board, Y along it.
struct FixVec2
{
    struct RecordMembers;
    static const RecordTable recordTable;

    static const FixVec2 Zero;
    static const FixVec2 One;
    static const FixVec2 UnitX;
    static const FixVec2 UnitY;

    Fix X;
    Fix Y;

    constexpr FixVec2() = default;
    constexpr FixVec2(Fix x, Fix y) : X(x), Y(y) {}
    constexpr FixVec2(FixVec2Single vector) : X(vector.X), Y(vector.Y) {}

    constexpr bool IsZero() const { return X == Fix::Zero && Y == Fix::Zero; }
    constexpr Fix Dot(FixVec2 other) const { return X * other.X + Y * other.Y; }
    constexpr Fix Cross(FixVec2 other) const { return X * other.Y - Y * other.X; }
    constexpr FixVec2 ScalarAdd(Fix scalar) const { return {X + scalar, Y + scalar}; }
    constexpr FixVec2 ScalarMultiply(Fix scalar) const { return {X * scalar, Y * scalar}; }
    Fix GetMagnitude() const;
    FixVec2 Normalize() const;
    std::string ToString() const;

    friend constexpr bool operator==(FixVec2 left, FixVec2 right) = default;
    friend constexpr FixVec2 operator+(FixVec2 left, FixVec2 right) { return {left.X + right.X, left.Y + right.Y}; }
    friend constexpr FixVec2 operator-(FixVec2 left, FixVec2 right) { return {left.X - right.X, left.Y - right.Y}; }
    friend constexpr FixVec2 operator+(FixVec2 vector, Fix scalar) { return vector.ScalarAdd(scalar); }
    friend constexpr FixVec2 operator+(Fix scalar, FixVec2 vector) { return vector.ScalarAdd(scalar); }
    friend constexpr FixVec2 operator-(FixVec2 vector, Fix scalar) { return {vector.X - scalar, vector.Y - scalar}; }
    friend constexpr FixVec2 operator*(FixVec2 vector, Fix scalar) { return vector.ScalarMultiply(scalar); }
    friend constexpr FixVec2 operator*(Fix scalar, FixVec2 vector) { return vector.ScalarMultiply(scalar); }
    friend constexpr FixVec2 operator/(FixVec2 vector, Fix scalar) { return {vector.X / scalar, vector.Y / scalar}; }
    constexpr FixVec2 operator-() const { return {-X, -Y}; }
    constexpr FixVec2 operator+() const { return *this; }
    constexpr FixVec2& operator+=(FixVec2 other) { return *this = *this + other; }
    constexpr FixVec2& operator-=(FixVec2 other) { return *this = *this - other; }
};

inline constexpr FixVec2 FixVec2::Zero{};
inline constexpr FixVec2 FixVec2::One{1, 1};
inline constexpr FixVec2 FixVec2::UnitX{1, 0};
inline constexpr FixVec2 FixVec2::UnitY{0, 1};

// The operators take authored numbers (SingleFix) as scalars. A scalar is converted through six decimals before it is
// used with the components.
struct FixVec3
{
    static const FixVec3 Zero;
    static const FixVec3 One;
    static const FixVec3 UnitX;
    static const FixVec3 UnitY;
    static const FixVec3 UnitZ;

    Fix X;
    Fix Y;
    Fix Z;

    constexpr FixVec3() = default;
    constexpr FixVec3(Fix x, Fix y, Fix z) : X(x), Y(y), Z(z) {}
    constexpr FixVec3(FixVec2 vector) : X(vector.X), Y(vector.Y) {}

    constexpr bool IsZero() const { return *this == FixVec3{}; }
    constexpr Fix Dot(FixVec3 other) const { return X * other.X + Y * other.Y + Z * other.Z; }
    constexpr FixVec3 Cross(FixVec3 other) const
    {
        return {Y * other.Z - Z * other.Y, Z * other.X - X * other.Z, X * other.Y - Y * other.X};
    }
    constexpr FixVec3 ScalarAdd(SingleFix scalar) const { return *this + FixVec3{scalar, scalar, scalar}; }
    constexpr FixVec3 ScalarMultiply(SingleFix scalar) const { return {X * scalar, Y * scalar, Z * scalar}; }
    Fix GetMagnitude() const;
    FixVec3 Normalize() const;
    std::string ToString() const;

    friend constexpr bool operator==(const FixVec3& left, const FixVec3& right) = default;
    friend constexpr FixVec3 operator+(FixVec3 left, FixVec3 right)
    {
        return {left.X + right.X, left.Y + right.Y, left.Z + right.Z};
    }
    friend constexpr FixVec3 operator-(FixVec3 left, FixVec3 right)
    {
        return {left.X - right.X, left.Y - right.Y, left.Z - right.Z};
    }
    friend constexpr FixVec3 operator+(FixVec3 vector, SingleFix scalar) { return vector.ScalarAdd(scalar); }
    friend constexpr FixVec3 operator+(SingleFix scalar, FixVec3 vector) { return vector.ScalarAdd(scalar); }
    friend constexpr FixVec3 operator-(FixVec3 vector, SingleFix scalar)
    {
        return vector - FixVec3{scalar, scalar, scalar};
    }
    friend constexpr FixVec3 operator*(FixVec3 vector, SingleFix scalar) { return vector.ScalarMultiply(scalar); }
    friend constexpr FixVec3 operator*(SingleFix scalar, FixVec3 vector) { return vector.ScalarMultiply(scalar); }
    friend constexpr FixVec3 operator/(FixVec3 vector, SingleFix scalar)
    {
        return {vector.X / scalar, vector.Y / scalar, vector.Z / scalar};
    }
    constexpr FixVec3 operator-() const { return {-X, -Y, -Z}; }
    constexpr FixVec3 operator+() const { return *this; }
};

inline constexpr FixVec3 FixVec3::Zero{};
inline constexpr FixVec3 FixVec3::One{1, 1, 1};
inline constexpr FixVec3 FixVec3::UnitX{1, 0, 0};
inline constexpr FixVec3 FixVec3::UnitY{0, 1, 0};
inline constexpr FixVec3 FixVec3::UnitZ{0, 0, 1};

}
