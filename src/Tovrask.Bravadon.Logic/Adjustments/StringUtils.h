#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

// Functions that split and join lists of texts.
namespace Tovrask::Bravadon::Logic::StringUtils
{

struct SplitOptions
{
    bool trimTokens = false;
    bool ignoreEmptyTokens = false;
    // Pairs of opening and closing quotes. Quoted text is not split, and the quotes stay in it.
    std::string_view quotes = {};
};

// Splits the text at each of the delimiter characters.
std::vector<std::string> Split(std::string_view text, std::string_view delimiters, const SplitOptions& options = {});

std::vector<std::string> CommaDelimitedListToStringList(std::string_view text); // ignores commas between double quotes
std::string CollectionToDelimitedString(std::span<const std::string> items, std::string_view delimiter);

}
