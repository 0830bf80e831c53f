#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Logic
{

// Returns the text of a hero's ability, with the numbers for its level. The numbers come from formulas such as
// "5.5+0.5*x", where x is the level. A formula that cannot be calculated is shown as ":-(".
std::string GetHeroAbilityText(std::string_view textKey, const std::vector<std::string>& formulas, int heroLevel);

double CalculateAbilityNumber(std::string_view formula, int heroLevel); // NaN for an invalid formula

}
