#pragma once

#include <string>

namespace Tovrask::Bravadon::Localization
{

std::string GetPercentageText(int percentage); // "38%", or "38 %" where the language writes it so
// Returns "{0}%". An animated number should call this only once, because it may outlive the texts when the game ends.
std::string GetPercentageFormat();

}
