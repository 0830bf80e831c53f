#pragma once

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct HeroData;
struct HeroViewData;
}

namespace Tovrask::Bravadon::Logic
{
class HubModel;
}

namespace Tovrask::Bravadon::Views
{
class HubUiView;
}

namespace Tovrask::Bravadon::Controllers
{

// The pictures and the level of a hero.
Data::HeroViewData GetHeroViewData(
    const Config::HeroCatalogEntry& hero, int level, AssetBundles::IAssetLoaderFactory& assetFactory);
Data::HeroViewData GetHeroViewData(
    const Data::HeroData& hero, const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assetFactory);

// The player's hero on the screens that show the army.
class HubController
{
public:
    HubController(Views::HubUiView& uiView, const Logic::HubModel& model, const Config::Catalogs& catalogs,
        AssetBundles::IAssetLoaderFactory& assetFactory)
        : uiView(uiView), model(model), catalogs(catalogs), assetFactory(assetFactory)
    {
    }

    void UpdateHeroInfo();
    void UpdateHeroInfoWithHealthRatio(float healthRatio); // also stores the ratio in the army's hero
    void Hide();

private:
    Views::HubUiView& uiView;
    const Logic::HubModel& model;
    const Config::Catalogs& catalogs;
    AssetBundles::IAssetLoaderFactory& assetFactory;
};

}
