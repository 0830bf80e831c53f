#include "Base/Url.h"

#include <charconv>

namespace Base
{

namespace
{

bool IsPlain(char letter)
{
    return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') || (letter >= '0' && letter <= '9') ||
           std::string_view("-._~").find(letter) != std::string_view::npos;
}

constexpr size_t EncodedLength = 3; // "%2F"

// Decodes the front of the text if it is a "%" with two hexadecimal digits. Otherwise returns false.
bool TryDecodeFirst(std::string_view text, char& decoded)
{
    if (text.size() < EncodedLength || text[0] != '%')
        return false;

    unsigned char byte = 0;
    const char* const end = text.data() + EncodedLength;
    if (std::from_chars(text.data() + 1, end, byte, /*base=*/16).ptr != end)
        return false;

    decoded = static_cast<char>(byte);
    return true;
}

}

std::string EncodeUrl(std::string_view text)
{
    constexpr char Digits[] = "0123456789ABCDEF";
    std::string encoded;
    for (const char letter : text)
    {
        const auto byte = static_cast<unsigned char>(letter);
        if (IsPlain(letter))
            encoded += letter;
        else
            encoded += {'%', Digits[byte >> 4], Digits[byte & 15]};
    }
    return encoded;
}

std::string DecodeUrl(std::string_view text)
{
    std::string decoded;
    while (!text.empty())
    {
        char character = text[0];
        const bool isEncoded = TryDecodeFirst(text, character);
        decoded += character;
        text.remove_prefix(isEncoded ? EncodedLength : 1);
    }
    return decoded;
}

}
