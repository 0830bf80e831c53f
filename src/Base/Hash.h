#pragma once

#include <string>
#include <string_view>

namespace Base
{

// The hash of a text's bytes, in lowercase hexadecimal digits.
std::string Sha1(std::string_view text);
std::string Sha256(std::string_view text);
std::string Crc32(std::string_view text); // in uppercase; fast; detects accidental changes, but is easy to forge

}
