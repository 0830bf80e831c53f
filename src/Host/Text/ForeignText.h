#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// For texts that other players wrote. Their games may be modified and can send anything.
namespace Host
{

constexpr size_t LongestName = 40;
constexpr size_t LongestMessage = 200;

// Returns the text as one line. If the text has more than `mostLetters` letters, the rest is replaced by "…".
// Characters that change the writing direction are removed. A letter keeps at most three accents.
std::string ToOneLine(std::string_view text, size_t mostLetters);

// Like ToOneLine, but for a label that interprets tags: the result contains no tags. Use these functions for all names
// and messages of other players.
std::string ToShownName(std::string_view name);
std::string ToShownMessage(std::string_view message);

}
