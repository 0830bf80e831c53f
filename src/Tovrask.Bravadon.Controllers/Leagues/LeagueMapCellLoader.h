#pragma once

#include "Tovrask.Bravadon.Data/Leagues/LeagueMapCellData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct LeagueCatalogEntry;
struct LeaguesMapStateConfig;
struct OriginsCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{
class LeaguesMapStateModel;
}

namespace Tovrask::Bravadon::Controllers
{

// Loads the data that the map shows for each league. A league or milestone that this version of the game cannot show is
// reported and left out.
struct LeagueMapCellLoader
{
    const Logic::LeaguesMapStateModel& model;
    const Config::LeaguesMapStateConfig& config;
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;
    const Config::OriginsCatalogEntry* startingHeroOrigin; // Cards of this origin's characters are not shown.

    std::vector<Data::LeagueMapCellData> LoadHighestFirst() const;

private:
    Data::LeagueMapCellData LoadLeague(const Config::LeagueCatalogEntry& league) const;
    std::vector<Data::LeaguePathRewardData> LoadMilestones(
        const Config::LeagueCatalogEntry& league, const Data::LinePathData& path) const;
    std::optional<Data::LeaguePathRewardData> LoadMilestone(
        const Data::LeagueIntermediateRewardData& reward, const Data::LinePathData& path) const;

    bool TrySetUnlockableLook(Data::LeaguePathRewardData& milestone) const;
    bool TrySetCardLook(Data::LeaguePathRewardData& milestone, const Data::LinePathData& path) const;
};

}
