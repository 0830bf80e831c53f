#pragma once

#include <cstddef>
#include <string>
#include <string_view>

// For what other people wrote. Their games may have been changed and send anything.
namespace Host
{

constexpr size_t LongestName = 40;
constexpr size_t LongestMessage = 200;

// One line with at most so many letters, without signs that turn the direction of writing, and with no more than three
// accents on a letter.
std::string ToOneLine(std::string_view text, size_t mostLetters);

// The same for a label that understands tags: it holds none. Others' names and messages need it.
std::string ToShownName(std::string_view name);
std::string ToShownMessage(std::string_view message);

}
