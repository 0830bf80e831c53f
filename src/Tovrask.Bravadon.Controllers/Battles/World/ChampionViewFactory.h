#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Views
{
class ChampionBattleUiView;
class ChampionWorldViewBase;
}

namespace Tovrask::Bravadon::Controllers
{

class IChampionLandAnimationDelegate;

// Creates the view of a champion with its bars.
class ChampionViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    Event<Simulation::ChampionComponent&, Views::ChampionBattleUiView&> OnCreateUiView;

    // Set while the player places champions. If null, champions appear without a landing animation.
    IChampionLandAnimationDelegate* ChampionLandAnimationDelegate = nullptr;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;
    void Prewarm() override; // prepares minions and the texts of critical hits and heals

private:
    void LoadPicturesOfMinions(size_t next);
    void LoadPictures(const Config::ChampionCatalogEntry& entry) const;
    void PlaySpawnAnimationOnChampion(Views::ChampionWorldViewBase& worldView,
        const Simulation::ChampionComponent& championComponent,
        const Config::RaritiesCatalogEntry* championRarity) const;

    Base::Timer loadingPictures;
};

}
