#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// Works for all alphabets, and does not depend on the device's language: "iron" finds "IRON" in Turkish, too.
bool ContainsInAnyCase(std::string_view text, std::string_view part);

}
