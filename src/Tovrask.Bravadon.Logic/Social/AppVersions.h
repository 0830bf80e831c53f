#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// Versions come from other devices. One that is no dotted number passes neither test.
bool CanPlayTogether(std::string_view version, std::string_view otherVersion); // Major and minor are the same.
bool SupportsGuildInvite(std::string_view version);

}
