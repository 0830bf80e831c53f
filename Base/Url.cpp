#include "Base/Url.h"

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

}
