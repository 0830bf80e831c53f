#include "Tovrask.Bravadon.Logic/RankedMode/RankConfigurationHelper.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::RankBackendConfig;

namespace
{

std::vector<Ref<RankBackendConfig>> LowestFirst(const RankConfigurationHelper::Ranks& ranks)
{
    std::vector sorted(ranks.begin(), ranks.end());
    std::ranges::stable_sort(sorted, {}, [](const auto& rank) { return rank->MinTrophies; });
    return sorted;
}

}

std::optional<std::string> RankConfigurationHelper::TryGetRankIdFromTrophies(const Ranks& ranks, int trophies)
{
    if (ranks.empty())
        return std::nullopt;

    // The list begins with the lowest rank. The other ranks may come in any order.
    Ref<RankBackendConfig> best = ranks.front();
    for (const Ref<RankBackendConfig>& rank : ranks)
        if (rank->MinTrophies <= trophies && rank->MinTrophies >= best->MinTrophies)
            best = rank;
    return best->RankId;
}

int RankConfigurationHelper::GetMinTrophyForRank(const Ranks& ranks, std::string_view rankId)
{
    for (const Ref<RankBackendConfig>& rank : ranks)
        if (rank->RankId == rankId)
            return rank->MinTrophies;
    throw InvalidOperationException("The ladder has no rank " + std::string(rankId) + ".");
}

bool RankConfigurationHelper::IsMythicRank(const Ranks& ranks, std::string_view rankId)
{
    if (ranks.empty())
        throw InvalidOperationException("The ladder has no ranks.");
    return LowestFirst(ranks).back()->RankId == rankId;
}

Ref<RankBackendConfig> RankConfigurationHelper::TryGetNextRankData(const Ranks& ranks, std::string_view rankId)
{
    const auto sorted = LowestFirst(ranks);
    const auto found = std::ranges::find_if(sorted, [&](const auto& rank) { return rank->RankId == rankId; });
    if (found == sorted.end())
        return nullptr;
    if (found + 1 == sorted.end())
        return *found; // The highest rank counts as its own next rank.
    return found[1];
}

}
