#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Base
{

// Compresses a text in the gzip format. An empty text stays empty.
std::string Gzip(std::string_view content);

// Throws a FormatException if the packed text is damaged or incomplete, or if its content is longer than `longest`. The
// content can be a thousand times as long as the packed text.
std::string Gunzip(std::string_view packed, size_t longest = SIZE_MAX);

bool IsGzip(std::string_view content); // Checks only the first bytes.

}
