#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// What a hero does at its level. The formulas give the numbers of the text: "5.5+0.5*x", where x is the level. One that
// cannot be calculated shows as ":-(".
std::string GetHeroAbilityText(std::string_view textKey, const std::vector<std::string>& formulas, int heroLevel);

double CalculateAbilityNumber(std::string_view formula, int heroLevel); // NaN when it cannot.

}
