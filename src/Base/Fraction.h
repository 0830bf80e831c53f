#pragma once

#include <string_view>

namespace Base
{

// Reads a number such as "-1.5e3", "inf" or "nan". Returns false if the text contains anything else. A number that is
// too small becomes 0. A number that is too large becomes infinity.
bool TryReadFraction(std::string_view text, float& number);
bool TryReadFraction(std::string_view text, double& number);

}
