#include "Tovrask.Bravadon.Logic/Adjustments/StringUtils.h"

#include "Base/Unicode.h"

namespace Tovrask::Bravadon::Logic::StringUtils
{

namespace
{

std::vector<size_t> MakeDelimiterPositionList(
    std::string_view text, std::string_view delimiters, std::string_view quotes)
{
    std::vector<size_t> positions;
    std::string_view openPair;
    int depth = 0;
    for (size_t position = 0; position < text.size(); ++position)
    {
        const char character = text[position];
        if (depth > 0)
        {
            if (character == openPair[1])
                --depth;
            else if (character == openPair[0])
                ++depth;
            continue;
        }
        if (delimiters.find(character) != std::string_view::npos)
            positions.push_back(position);
        for (size_t pair = 0; pair + 1 < quotes.size() && depth == 0; pair += 2)
        {
            openPair = quotes.substr(pair, 2);
            depth = character == openPair[0] ? 1 : 0;
        }
    }
    return positions;
}

}

std::vector<std::string> Split(std::string_view text, std::string_view delimiters, const SplitOptions& options)
{
    std::vector<size_t> ends = MakeDelimiterPositionList(text, delimiters, options.quotes);
    ends.push_back(text.size());

    std::vector<std::string> tokens;
    size_t start = 0;
    for (const size_t end : ends)
    {
        const std::string_view whole = text.substr(start, end - start);
        const std::string_view token = options.trimTokens ? Trimmed(whole) : whole;
        if (!token.empty() || !options.ignoreEmptyTokens)
            tokens.emplace_back(token);
        start = end + 1;
    }
    return tokens;
}

std::vector<std::string> CommaDelimitedListToStringList(std::string_view text)
{
    return Split(text, ",", {.quotes = "\"\""});
}

std::string CollectionToDelimitedString(std::span<const std::string> items, std::string_view delimiter)
{
    std::string text;
    for (size_t index = 0; index < items.size(); ++index)
        text.append(index == 0 ? "" : delimiter).append(items[index]);
    return text;
}

}
