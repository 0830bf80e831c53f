#pragma once

#include <string_view>

namespace Base
{

// Reads a text such as "-1.5e3" that holds nothing else. Too small a number becomes 0, too large a one infinity.
bool TryReadFraction(std::string_view text, float& number);
bool TryReadFraction(std::string_view text, double& number);

}
