#pragma once

#include "Host/Scene/ISceneObject.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Views
{
class HeroWorldView;
}

namespace Tovrask::Pooling
{
class InstanceProvider;
}

namespace Tovrask::Bravadon::Controllers
{

// Shows one hero outside of battles.
class HeroController
{
public:
    HeroController(AssetBundles::IAssetLoaderFactory& assetFactory, const Config::Catalogs& catalogs,
        Pooling::InstanceProvider& instanceProvider)
        : assetFactory(assetFactory), catalogs(catalogs), instanceProvider(instanceProvider)
    {
    }
    ~HeroController() { DestroyHero(); }
    HeroController(const HeroController&) = delete;
    HeroController& operator=(const HeroController&) = delete;

    void LoadHero(const std::string& heroId, Host::ISceneObject& parent); // replaces the previous hero
    void DestroyHero();
    void ForceHeroSpecialIdleAnimation();

    Views::HeroWorldView* HeroWorldView() const { return heroWorldView.Get(); } // null if no hero is loaded

private:
    AssetBundles::IAssetLoaderFactory& assetFactory;
    const Config::Catalogs& catalogs;
    Pooling::InstanceProvider& instanceProvider;
    std::string currentHeroId;
    Host::ScenePointer<Views::HeroWorldView> heroWorldView;
};

}
