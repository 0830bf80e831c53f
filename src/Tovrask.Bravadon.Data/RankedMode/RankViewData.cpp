#include "Tovrask.Bravadon.Data/RankedMode/RankViewData.h"

#include <algorithm>

namespace Tovrask::Bravadon::Data
{

float TrophySpan::Fill(float trophies) const
{
    const float above = trophies - static_cast<float>(Minimum);
    if (Next <= Minimum) // This is the top rank.
        return above >= 0 ? 1 : 0;
    return std::clamp(above / static_cast<float>(Next - Minimum), 0.f, 1.f);
}

std::string TrophySpan::Text(int trophies) const
{
    if (Next <= Minimum) // This is the top rank.
        return std::to_string(trophies);
    return std::to_string(std::min(trophies, Next)) + "/" + std::to_string(Next);
}

}
