#pragma once

#include <string>
#include <string_view>

namespace Base
{

// Of a text's bytes, as lowercase hexadecimal digits.
std::string Sha1(std::string_view text);
std::string Sha256(std::string_view text);
std::string Crc32(std::string_view text); // In uppercase. Quick: it finds every wrong letter, but no intention.

}
