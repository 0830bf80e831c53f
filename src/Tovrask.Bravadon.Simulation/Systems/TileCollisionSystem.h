#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Lets hazards act on the champions that stand on their tiles.
class TileCollisionSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Run() override;

private:
    bool IsEveryoneInPlace();
    void UpdateCollision(TileCollisionComponent& collision, bool isFirstPass);
    static ChampionComponent* GetChampionInsideCurrentTile(
        const TileCollisionComponent& tileCollision, BoardComponent& board);
    void CreateCollisionStayModifiers(TileCollisionComponent& tileCollision, ChampionComponent& championInside);

    Filter<TransformComponent, TileCollisionComponent> tileCollisionComponents =
        world.GetFilter<TransformComponent, TileCollisionComponent>();
    int knownHazards = 0;
};

}
