#pragma once

#include <string>
#include <string_view>

namespace Base
{

// The characters of a UTF-8 text. Cut characters and stray bytes become U+FFFD.
std::u32string CharactersOf(std::string_view text);

bool IsBlank(std::string_view text); // Nothing but spaces, tabs and line breaks.

// These change A to Z only, whatever the language of the device: in Turkish, I is not the capital of i.
std::string ToLowerCase(std::string_view text);
std::string ToUpperCase(std::string_view text);

}
