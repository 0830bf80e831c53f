#pragma once

#include <string>
#include <string_view>

namespace Base
{

// Packs a text as the web does. An empty one stays empty.
std::string Gzip(std::string_view content);

// Throws a FormatException when the packed text is damaged or not whole.
std::string Gunzip(std::string_view packed);

bool IsGzip(std::string_view content); // Tells by its first bytes.

}
