#include "Host/Curve.h"

#include "Base/Errors.h"

#include <algorithm>
#include <sstream>

namespace Host
{

namespace
{

float Slope(const Curve::Key& from, const Curve::Key& to)
{
    return to.time > from.time ? (to.value - from.value) / (to.time - from.time) : 0;
}

// Cubic Hermite interpolation.
float Between(const Curve::Key& from, const Curve::Key& to, float time)
{
    const float length = to.time - from.time;
    const float t = (time - from.time) / length;
    const float rest = 1 - t;
    return (1 + 2 * t) * rest * rest * from.value + t * rest * rest * length * from.outTangent +
           t * t * (3 - 2 * t) * to.value - t * t * rest * length * to.inTangent;
}

}

Curve::Curve(std::vector<Key> keys) : keys(std::move(keys)) { std::ranges::stable_sort(this->keys, {}, &Key::time); }

Curve Curve::Straight() { return Curve({{0, 0, 1, 1}, {1, 1, 1, 1}}); }

Curve Curve::Constant(float value) { return Curve({{0, value}}); }

Curve Curve::Smooth(std::vector<Key> points)
{
    Curve curve(std::move(points));
    std::vector<Key>& keys = curve.keys;
    for (size_t i = 0; i < keys.size(); ++i)
    {
        const bool isInner = i > 0 && i + 1 < keys.size();
        const float before = isInner ? Slope(keys[i - 1], keys[i]) : 0;
        const float after = isInner ? Slope(keys[i], keys[i + 1]) : 0;
        // The curve is flat at its ends and where it turns. Elsewhere, the harmonic mean of both slopes keeps the curve
        // between its points.
        const bool keepsDirection = before * after > 0;
        const float tangent = keepsDirection ? 2 * before * after / (before + after) : 0;
        keys[i].inTangent = tangent;
        keys[i].outTangent = tangent;
    }
    return curve;
}

Curve Curve::FromText(std::string_view text)
{
    std::vector<Key> points;
    std::istringstream numbers{std::string(text)};
    Key point;
    while (numbers >> point.time >> point.value)
    {
        points.push_back(point);
        char separator = 0;
        const bool isAtEnd = !(numbers >> separator);
        if (isAtEnd)
            return Smooth(std::move(points));
        if (separator != ',')
            break;
    }
    throw Base::FormatException("Expected times and values, such as \"0 0, 0.5 1, 1 0\".");
}

std::string Curve::ToText() const
{
    std::ostringstream text;
    const char* separator = "";
    for (const Key& key : keys)
    {
        text << separator << key.time << ' ' << key.value;
        separator = ", ";
    }
    return text.str();
}

float Curve::At(float time) const
{
    if (keys.empty())
        return 0;

    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin())
        return next->value;
    if (next == keys.end())
        return keys.back().value;
    return Between(*std::prev(next), *next, time);
}

}
