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

// Finds the pictures of ranks and rewards. They last as long as the factory.
struct RankedViewDataLoader
{
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;

    const Config::RankViewConfig& LoadRank(const Config::RankCatalogEntry& rank) const;
    const Config::RankViewConfig* TryLoadRankGroup(std::string_view id) const; // Its highest rank. Null without an id.
    void ShowRank(Views::RankPanelUiView& panel, const Config::RankCatalogEntry& rank) const;

    // Chests and currencies, by their backend ids. All else is left out.
    std::vector<Data::TooltipRewardViewData> LoadRewards(
        const std::vector<Data::RankedLeaderboardRewardUnit>& units) const;
};

}
