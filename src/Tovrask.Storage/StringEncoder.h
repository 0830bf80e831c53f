#pragma once

#include <array>
#include <string>
#include <string_view>

namespace Tovrask::Storage
{

// Encrypts texts with AES-128 in chained blocks and writes them as Base64. One key and vector serve all texts.
class StringEncoder
{
public:
    // Of longer texts only the first 16 bytes count, shorter ones are filled up with zeros.
    StringEncoder(std::string_view passwordKey, std::string_view vectorKey);

    std::string Encode(std::string_view text) const;
    // Damaged texts and wrong keys throw a FormatException, or give noise.
    std::string Decode(std::string_view encoded) const;

private:
    using Key = std::array<unsigned char, 16>;

    Key passwordKey{};
    Key vectorKey{};
};

}
