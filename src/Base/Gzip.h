#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Base
{

// Packs a text as the web does. An empty one stays empty.
std::string Gzip(std::string_view content);

// Throws a FormatException when the packed text is damaged, not whole, or longer than allowed: it can be a thousand
// times as long as it looks.
std::string Gunzip(std::string_view packed, size_t longest = SIZE_MAX);

bool IsGzip(std::string_view content); // Tells by its first bytes.

}
