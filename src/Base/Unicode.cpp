#include "Base/Unicode.h"

namespace Base
{

namespace
{

constexpr char32_t Damaged = 0xfffd;

// Returns how many bytes follow the first byte of a character. Returns -1 if no character begins with this byte.
int FollowersOf(unsigned char first)
{
    if (first < 0x80)
        return 0;
    if (first < 0xc2 || first > 0xf4)
        return -1;
    if (first < 0xe0)
        return 1;
    return first < 0xf0 ? 2 : 3;
}

}

std::u32string CharactersOf(std::string_view text)
{
    std::u32string characters;
    for (size_t i = 0; i < text.size();)
    {
        const auto first = static_cast<unsigned char>(text[i++]);
        int followers = FollowersOf(first);
        // The first byte holds the highest bits of the character. Each follower, 10xxxxxx, holds the next six bits.
        char32_t character = followers > 0 ? first & (0x3f >> followers) : first;
        for (; followers > 0 && i < text.size() && (text[i] & 0xc0) == 0x80; --followers)
            character = character << 6 | (text[i++] & 0x3f);
        characters += followers == 0 ? character : Damaged;
    }
    return characters;
}

bool IsBlank(std::string_view text) { return text.find_first_not_of(" \t\r\n") == text.npos; }

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view Blanks = " \t\r\n\v\f";
    const size_t first = text.find_first_not_of(Blanks);
    if (first == text.npos)
        return {};
    return text.substr(first, text.find_last_not_of(Blanks) + 1 - first);
}

std::string ToLowerCase(std::string_view text)
{
    std::string lower(text);
    for (char& letter : lower)
        letter = static_cast<char>('A' <= letter && letter <= 'Z' ? letter - 'A' + 'a' : letter);
    return lower;
}

std::string ToUpperCase(std::string_view text)
{
    std::string upper(text);
    for (char& letter : upper)
        letter = static_cast<char>('a' <= letter && letter <= 'z' ? letter - 'a' + 'A' : letter);
    return upper;
}

}
