#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{
struct TooltipLocalizationData;
}

namespace Tovrask::Bravadon::Logic
{
// What an artifact or synergy gives, with the values of the tier that an army has reached standing out.
std::string GetLocalisedTooltipDescription(const Data::TooltipLocalizationData& data);
}
