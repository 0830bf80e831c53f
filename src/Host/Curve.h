#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Host
{

// A value over time: smooth between its keys, constant before the first and after the last.
class Curve
{
public:
    struct Key
    {
        float time = 0;
        float value = 0;
        float inTangent = 0;  // the slope just before this key, in values per unit of time
        float outTangent = 0; // the slope just after this key

        friend bool operator==(const Key&, const Key&) = default;
    };

    Curve() = default; // 0 everywhere
    explicit Curve(std::vector<Key> keys);

    static Curve Straight(); // from (0, 0) to (1, 1)
    static Curve Constant(float value);

    // Goes through these points without overshooting any. The slope is 0 at both ends and at turning points.
    static Curve Smooth(std::vector<Key> points);

    // Makes a smooth curve from the points that authors write: "0 0, 0.5 1, 1 0" rises and falls. Throws a
    // FormatException for other texts.
    static Curve FromText(std::string_view text);
    std::string ToText() const;

    float At(float time) const;
    const std::vector<Key>& Keys() const { return keys; }

    friend bool operator==(const Curve&, const Curve&) = default;

private:
    std::vector<Key> keys;
};

}
