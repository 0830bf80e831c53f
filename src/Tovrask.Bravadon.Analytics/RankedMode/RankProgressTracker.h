#pragma once

#include <optional>

namespace Tovrask::Bravadon::Controllers
{
struct Context;
}

namespace Tovrask::Bravadon::Data
{
struct RankChangeData;
}

namespace Tovrask::Bravadon::Analytics
{

// Reports that the player has won or lost trophies. The threshold is the number of trophies missing for the next rank,
// if there is one.
void AddRankProgressEvent(const Controllers::Context& context, const Data::RankChangeData& change,
    std::optional<int> thresholdNext = std::nullopt);

}
