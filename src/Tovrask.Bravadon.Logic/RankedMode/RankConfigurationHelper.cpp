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

    // If the trophies are not enough for any rank, the player gets the lowest rank, which is the first in the list.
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

    const Ref<RankBackendConfig> highest = LowestFirst(ranks).back();
    return highest->RankId == rankId; // The highest rank is called the mythic rank.
}

Ref<RankBackendConfig> RankConfigurationHelper::TryGetNextRankData(const Ranks& ranks, std::string_view rankId)
{
    const auto sorted = LowestFirst(ranks);
    const auto found = std::ranges::find_if(sorted, [&](const auto& rank) { return rank->RankId == rankId; });
    if (found == sorted.end())
        return nullptr;

    const auto next = std::next(found);
    return next == sorted.end() ? *found : *next; // The highest rank counts as its own next rank.
}

}
