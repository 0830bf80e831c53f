#pragma once

#include <string>
#include <string_view>

namespace Base
{

// Encodes a text as one part of a path or as a value in a query: "a/b c" becomes "a%2Fb%20c".
std::string EncodeUrl(std::string_view text);
std::string DecodeUrl(std::string_view text); // A "%" without two hexadecimal digits after it is kept.

}
