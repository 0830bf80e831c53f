#include "Base/Fraction.h"

#include <cctype>
#include <cstdlib>
#include <locale>

namespace Base
{

namespace
{

// Does not use std::from_chars, because some C++ libraries for phones only have it for whole numbers.
bool TryRead(std::string_view text, auto read, auto& number)
{
    static const locale_t plain = newlocale(LC_ALL_MASK, "C", nullptr); // The player's locale may have a decimal comma.
    const std::string digits(text);                                     // ends with a zero byte, which `read` needs
    char* end = nullptr;
    number = read(digits.c_str(), &end, plain);
    const bool isReadToTheEnd = end == digits.c_str() + digits.size();
    // `read` skips spaces at the beginning, but a number must not begin with a space.
    return !digits.empty() && !std::isspace(static_cast<unsigned char>(digits[0])) && isReadToTheEnd;
}

}

bool TryReadFraction(std::string_view text, float& number) { return TryRead(text, strtof_l, number); }

bool TryReadFraction(std::string_view text, double& number) { return TryRead(text, strtod_l, number); }

}
