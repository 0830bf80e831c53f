#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"

namespace Tovrask::Bravadon::Config
{
struct TileModifierUnitCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

// Creates the views of hazards on the board.
class TileModifierUnitViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;
    void Prewarm() override;

private:
    const AssetReference* FindView(const Config::TileModifierUnitCatalogEntry& entry) const; // null if it is not shown
};

}
