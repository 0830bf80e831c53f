#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Tovrask::Bravadon::Logic
{
// What a hero does at its level. The formulas give the numbers of the text: sums of products such as "5.5+0.5*x", where
// x is the level.
std::string GetHeroAbilityText(std::string_view textKey, const std::vector<std::string>& formulas, int heroLevel);
}
