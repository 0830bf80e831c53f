#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"

namespace Tovrask::Bravadon::Config
{

struct ChampionCatalogEntry;

}

namespace Tovrask::Bravadon::Views
{

class ChampionBattleUiView;

}

namespace Tovrask::Bravadon::Controllers
{

// Makes a champion with its bars.
class ChampionViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    Event<Simulation::ChampionComponent&, Views::ChampionBattleUiView&> OnCreateUiView;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;
    void Prewarm() override; // Some for those who are summoned later.
};

}
