#pragma once

#include <string>

namespace Tovrask::Bravadon::Localization
{

std::string GetPercentageText(int percentage); // "38%" or "38 %", depending on the language
// Returns "{0}%" or "{0} %", depending on the language. A view that animates a number calls this once and keeps the
// result, because the animation may outlive the texts when the game ends.
std::string GetPercentageFormat();

}
