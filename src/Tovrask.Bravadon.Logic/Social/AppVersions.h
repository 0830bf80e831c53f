#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// Versions come from other devices and may be invalid. Without a major and a minor number, both functions return false.
bool CanPlayTogether(std::string_view version, std::string_view otherVersion); // compares the major and minor numbers
bool SupportsGuildInvite(std::string_view version);

}
