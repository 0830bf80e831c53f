#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"

namespace Tovrask::Bravadon::Config
{
struct TileModifierUnitCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

// Makes what lies on tiles that an ability has changed.
class TileModifierUnitViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;
    void Prewarm() override;

private:
    const AssetReference* FindView(const Config::TileModifierUnitCatalogEntry& entry) const; // Some are not seen.
};

}
