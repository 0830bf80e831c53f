#pragma once

#include <string>
#include <string_view>

namespace Base
{

// Returns the characters of a UTF-8 text. Incomplete characters and invalid bytes become U+FFFD.
std::u32string CharactersOf(std::string_view text);

bool IsBlank(std::string_view text);             // true if the text is empty or has only spaces, tabs and line breaks
std::string_view Trimmed(std::string_view text); // the text without spaces, tabs and line breaks at both ends

// Both functions change only A to Z, whatever the language of the device: in Turkish, I is not the capital of i.
std::string ToLowerCase(std::string_view text);
std::string ToUpperCase(std::string_view text);

void ReplaceAll(std::string& text, std::string_view from, std::string_view to);

}
