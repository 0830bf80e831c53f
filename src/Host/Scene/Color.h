#pragma once

#include <string>
#include <string_view>

namespace Host
{

// Each component is from 0 to 1. The text form is "#RRGGBBAA", where "AA" may be missing.
struct Color
{
    float red = 0;
    float green = 0;
    float blue = 0;
    float alpha = 0;

    static Color FromText(std::string_view text);
    std::string ToText() const;
    std::string ToRgbText() const; // "RRGGBB"

    friend bool operator==(const Color&, const Color&) = default;
};

}
