#pragma once

#include <string>

namespace Tovrask::Bravadon::Localization
{

std::string GetPercentageText(int percentage); // "38%", or "38 %" where the language writes it so
std::string GetPercentageFormat(); // "{0}%". Ask once for a running number: when the game ends, it outlives the texts.

}
