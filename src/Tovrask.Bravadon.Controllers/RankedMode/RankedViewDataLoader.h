#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankViewData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedLeaderboardEntry.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct RankCatalogEntry;
}

namespace Tovrask::Bravadon::Views
{
class RankPanelUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// Loads the pictures of ranks and rewards. They stay loaded as long as the asset factory exists.
struct RankedViewDataLoader
{
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;

    const Config::RankViewConfig& LoadRank(const Config::RankCatalogEntry& rank) const;
    // Returns the view config of the group's highest rank, or null for an empty id.
    const Config::RankViewConfig* TryLoadRankGroup(std::string_view id) const;
    void ShowRank(Views::RankPanelUiView& panel, const Config::RankCatalogEntry& rank) const;

    // Each unit contains the backend id of a chest or a currency. Rewards without a picture are reported as errors and
    // left out.
    std::vector<Data::TooltipRewardViewData> LoadRewards(
        const std::vector<Data::RankedLeaderboardRewardUnit>& units) const;
};

}
