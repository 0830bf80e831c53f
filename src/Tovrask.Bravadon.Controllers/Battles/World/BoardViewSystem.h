#pragma once

#include "Tovrask.Bravadon.Controllers/Battles/World/PooledViewFactory.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemBase.h"
#include "Tovrask.Bravadon.Simulation/Components/Board.h"

namespace Tovrask::Bravadon::Controllers
{

class BoardViewFactory : public PooledViewFactory
{
public:
    using PooledViewFactory::PooledViewFactory;

    void CreateView(Simulation::DataComponent& dataComponent, ComponentViews& createdComponents) override;

private:
    void CreateBoardView(
        Simulation::BoardComponent& board, const AssetReference& viewConfig, ComponentViews& createdComponents);
    void CreateArenaView(
        const Simulation::BoardComponent& board, const AssetReference& viewConfig, ComponentViews& createdComponents);
};

// Moves the tiles together with the halves of the arena.
class BoardViewSystem : public ViewSystemBase
{
public:
    BoardViewSystem(
        ViewSystemData& viewSystemData, IViewProvider& viewProvider, Pooling::InstanceProvider& instanceProvider);

protected:
    void OnRun() override;

private:
    const Simulation::Filter<Simulation::BoardComponent> boards = world.GetFilter<Simulation::BoardComponent>();
};

}
