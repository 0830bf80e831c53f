#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Base
{

// Two to four numbers, compared one by one: 1.5.9 comes before 1.5.10, and 2.0.0 before 2.0.0.0.
class Version
{
public:
    static Version FromText(std::string_view text); // Throws a FormatException if the text is invalid.
    std::string ToText() const;                     // Without leading zeros.

    friend std::strong_ordering operator<=>(const Version& a, const Version& b) = default;

private:
    std::vector<int32_t> numbers;
};

}
