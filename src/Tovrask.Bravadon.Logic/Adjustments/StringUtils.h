#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

// Lists as one text.
namespace Tovrask::Bravadon::Logic::StringUtils
{

struct SplitOptions
{
    bool trimTokens = false;
    bool ignoreEmptyTokens = false;
    std::string_view quotes = {}; // In pairs, opening and closing. Nothing splits between them, and they stay.
};

// At each of the delimiter characters.
std::vector<std::string> Split(std::string_view text, std::string_view delimiters, const SplitOptions& options = {});

std::vector<std::string> CommaDelimitedListToStringList(std::string_view text); // Not between double quotes.
std::string CollectionToDelimitedString(std::span<const std::string> items, std::string_view delimiter);

}
