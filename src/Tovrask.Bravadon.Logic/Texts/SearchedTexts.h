#pragma once

#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// In all alphabets, and alike on every device: in Turkish, too, "iron" finds "IRON".
bool ContainsInAnyCase(std::string_view text, std::string_view part);

}
