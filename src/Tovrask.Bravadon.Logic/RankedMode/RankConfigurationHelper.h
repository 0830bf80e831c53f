#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct RankBackendConfig;
}

// Functions to search the backend's list of ranks. The list begins with the lowest rank. The other ranks may come in
// any order.
namespace Tovrask::Bravadon::Logic::RankConfigurationHelper
{

using Ranks = List<Ref<BackendConfigs::RankBackendConfig>>;

// Returns the first rank if the trophies are not enough for any rank.
std::optional<std::string> TryGetRankIdFromTrophies(const Ranks& ranks, int trophies);
int GetMinTrophyForRank(const Ranks& ranks, std::string_view rankId); // throws for an unknown rank
bool IsMythicRank(const Ranks& ranks, std::string_view rankId);       // true for the highest rank

// For the highest rank, returns that rank again. Returns null for an unknown rank.
Ref<BackendConfigs::RankBackendConfig> TryGetNextRankData(const Ranks& ranks, std::string_view rankId);

}
