#pragma once

#include <string>

namespace Host
{

// What Linux tells in /proc and /sys. Empty when there is no such file.
std::string ReadSystemFile(const std::string& path);

}
