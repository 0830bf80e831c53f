#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct RankBackendConfig;
}

// Questions to the backend's ladder of ranks. The lowest comes first, the others in any order.
namespace Tovrask::Bravadon::Logic::RankConfigurationHelper
{

using Ranks = List<Ref<BackendConfigs::RankBackendConfig>>;

std::optional<std::string> TryGetRankIdFromTrophies(const Ranks& ranks, int trophies); // Below all: the first.
int GetMinTrophyForRank(const Ranks& ranks, std::string_view rankId);                  // Throws for an unknown one.
bool IsMythicRank(const Ranks& ranks, std::string_view rankId);                        // The highest.

// After the highest comes the highest again. Null for an unknown one.
Ref<BackendConfigs::RankBackendConfig> TryGetNextRankData(const Ranks& ranks, std::string_view rankId);

}
