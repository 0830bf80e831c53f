#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

#include <optional>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Data
{
// The end of a tournament.
struct TournamentRewardStateViewData
{
    bool PlayerWon = false;
    std::string PlacementText;
    std::string HeroId;
    std::optional<int> ResultRewardAmount;     // None: there is no reward.
    std::vector<AssetReference> ArtifactIcons; // They melt down,
    int ArtifactMeltdownRewardAmount = 0;      // and add this much.
};
}
