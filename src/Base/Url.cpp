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
        unsigned char byte = 0;
        const char* const digits = text.data() + 1;
        const bool isEncoded =
            text.size() >= 3 && text[0] == '%' && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2;
        decoded += isEncoded ? static_cast<char>(byte) : text[0];
        text.remove_prefix(isEncoded ? 3 : 1);
    }
    return decoded;
}

}
