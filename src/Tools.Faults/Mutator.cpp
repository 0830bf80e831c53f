#include "Tools.Faults/Mutator.h"

namespace Faults
{

namespace
{

constexpr const char* OddValues[] = {"null", "true", "0", "-1", "1", "0.5", "2147483648", "-9223372036854775808",
    "9223372036854775807", "1e308", "1e999", "NaN", "\"\"", "\"-1\"", "\"nobody\"", "\"\\ud83d\"", "\"\xFF\xFE\"", "{}",
    "[]", "[null]", "[[[[[[[[]]]]]]]]", ""};

constexpr size_t LongestCopy = 4000;

// Returns the end of the text in quotation marks that begins at `start`.
size_t EndOfString(const std::string& json, size_t start)
{
    for (size_t i = start + 1; i < json.size(); ++i)
    {
        if (json[i] == '\\')
            ++i; // A quotation mark after a backslash belongs to the text.
        else if (json[i] == '"')
            return i + 1;
    }
    return json.size();
}

// Returns the end of the JSON value that begins at `start`.
size_t EndOfValue(const std::string& json, size_t start)
{
    int depth = 0; // how many open brackets there are
    for (size_t i = start; i < json.size(); ++i)
    {
        const char character = json[i];
        if (character == '"')
        {
            const size_t end = EndOfString(json, i);
            if (depth == 0)
                return end;
            i = end - 1; // The loop continues behind the text.
        }
        else if (character == '{' || character == '[')
            ++depth;
        else if (character == '}' || character == ']')
        {
            --depth;
            if (depth == 0)
                return i + 1;
            if (depth < 0)
                return i; // This bracket closes the object or list around the value.
        }
        else if (character == ',' && depth == 0)
            return i;
    }
    return json.size();
}

}

std::string Mutator::Mutate(std::string text)
{
    for (int count = 1 + chance.Below(2); count > 0 && !text.empty(); --count)
    {
        if (chance.OneIn(8))
            ChangeBytes(text);
        else
            ChangeValue(text);
    }
    return text;
}

void Mutator::ChangeBytes(std::string& text)
{
    const size_t place = chance.Below(text.size());
    switch (chance.Below(4))
    {
    case 0: // A byte is wrong.
        text[place] = static_cast<char>(chance.Below(256));
        break;
    case 1: // The end is missing.
        text.resize(place);
        break;
    case 2: // Some bytes in the middle are missing.
        text.erase(place, 1 + chance.Below(20));
        break;
    default: // A part of the text is repeated in another place.
        text.insert(place, text.substr(chance.Below(text.size()), 1 + chance.Below(LongestCopy)));
    }
}

// Replaces a value with a copy of another value, or with an odd value.
void Mutator::ChangeValue(std::string& text)
{
    const Span value = AnyValue(text);
    if (value.length == 0)
        return ChangeBytes(text);

    const Span other = AnyValue(text);
    const std::string copy = text.substr(other.start, std::min(other.length, LongestCopy));
    text.replace(value.start, value.length, chance.OneIn(3) ? copy : chance.OneOf(OddValues));
}

Mutator::Span Mutator::AnyValue(const std::string& json)
{
    // A value stands after a colon or an opening bracket.
    const size_t from = chance.Below(json.size());
    size_t start = json.find_first_of(":[", from);
    if (start == json.npos)
        start = json.find_first_of(":["); // No value begins after `from`, so the first value is chosen.
    if (start == json.npos)
        return {.start = 0, .length = 0}; // The text contains no value.

    ++start;
    return {.start = start, .length = EndOfValue(json, start) - start};
}

}
