#pragma once

#include <array>
#include <string>
#include <string_view>

namespace Tovrask::Storage
{

// Encrypts texts with AES-128 in CBC mode and writes them as Base64. All texts use the same key and initialization
// vector.
class StringEncoder
{
public:
    // Only the first 16 bytes of each text count. Shorter texts are filled up with zeros.
    StringEncoder(std::string_view passwordText, std::string_view vectorText);

    std::string Encode(std::string_view text) const;
    // For a damaged text or a wrong key, this throws a FormatException or returns garbage.
    std::string Decode(std::string_view encoded) const;

private:
    using Key = std::array<unsigned char, 16>;

    Key passwordKey{};
    Key vectorKey{};
};

}
