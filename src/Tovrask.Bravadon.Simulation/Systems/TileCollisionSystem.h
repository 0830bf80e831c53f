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
    void UpdateCollision(TileCollisionComponent& collision, bool isFirstPass);
    void AffectChampion(TileCollisionComponent& collision, ChampionComponent& champion, bool isFirstPass);
    static ChampionComponent* GetChampionInsideCurrentTile(
        const TileCollisionComponent& tileCollision, BoardComponent& board);
    void CreateCollisionStayModifiers(TileCollisionComponent& tileCollision, ChampionComponent& championInside);

    Filter<TransformComponent, TileCollisionComponent> tileCollisionComponents =
        world.GetFilter<TransformComponent, TileCollisionComponent>();
    int knownChanges = 0; // changes to the filter up to the last run
};

}
