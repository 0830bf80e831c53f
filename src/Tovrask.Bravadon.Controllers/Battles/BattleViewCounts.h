#pragma once

#include "Host.Qt/Bundles/SpareViews.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Controllers
{

// Counts the views of an arena and its armies, so that a screen can create these views while it loads.
struct BattleViewCounts
{
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assets;
    Host::SpareViews::Counts counts{};

    void AddArena(const std::string& arenaId);
    void AddHero(const Data::ArmyData& army);
    void AddArmy(const Data::ArmyData& army); // also adds the army's hero
    void Add(const AssetReference& view);
};

}
