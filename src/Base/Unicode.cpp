#include "Base/Unicode.h"

namespace Base
{

namespace
{

constexpr char32_t Damaged = 0xfffd;

// In UTF-8, all bytes of a character after the first byte look like 10xxxxxx.
bool IsFollower(char byte) { return (byte & 0xc0) == 0x80; }

// Returns how many bytes follow the first byte of a UTF-8 character. Returns -1 if no character begins with this byte.
int FollowersOf(unsigned char first)
{
    if (first < 0x80)
        return 0;
    if (first < 0xc2 || first > 0xf4) // a follower, or a byte that valid UTF-8 never contains
        return -1;
    if (first < 0xe0) // 110xxxxx
        return 1;
    return first < 0xf0 ? 2 : 3; // 1110xxxx or 11110xxx
}

}

std::u32string CharactersOf(std::string_view text)
{
    std::u32string characters;
    size_t next = 0;
    while (next < text.size())
    {
        const auto first = static_cast<unsigned char>(text[next]);
        ++next;
        int missing = FollowersOf(first); // -1 for an invalid byte
        // The first byte holds the highest bits of the character. Each follower holds the next six bits.
        char32_t character = missing > 0 ? first & (0x3f >> missing) : first;
        while (missing > 0 && next < text.size() && IsFollower(text[next]))
        {
            character = character << 6 | (text[next] & 0x3f);
            ++next;
            --missing;
        }
        characters += missing == 0 ? character : Damaged;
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
    {
        if ('A' <= letter && letter <= 'Z')
            letter = static_cast<char>(letter - 'A' + 'a');
    }
    return lower;
}

std::string ToUpperCase(std::string_view text)
{
    std::string upper(text);
    for (char& letter : upper)
    {
        if ('a' <= letter && letter <= 'z')
            letter = static_cast<char>(letter - 'a' + 'A');
    }
    return upper;
}

void ReplaceAll(std::string& text, std::string_view from, std::string_view to)
{
    for (size_t place = text.find(from); place != text.npos; place = text.find(from, place + to.size()))
        text.replace(place, from.size(), to);
}

}
