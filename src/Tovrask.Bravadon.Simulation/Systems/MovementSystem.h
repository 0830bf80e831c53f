#pragma once

#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemBase.h"

namespace Tovrask::Bravadon::Simulation
{

// Moves champions, projectiles and hazards, and records which champion is on which tile.
class MovementSystem final : public SimulationSystemBase
{
public:
    using SimulationSystemBase::SimulationSystemBase;

    void Init() override;
    void Run() override;

    static bool HasReachedDestination(const TransformComponent& transformComponent, const PathComponent& pathComponent);
    static FixVec2 CalculateNextPosition(
        const TransformComponent& transform, const MovementComponent& movement, Fix deltaTime);

private:
    void UpdateChampionsPath(BoardComponent& board);
    void FollowPath(BoardComponent& board, TransformComponent& transform, MovementComponent& movement,
        PathComponent& path, ChampionComponent& champion);
    void UpdateChampionPath(
        BoardComponent& board, TransformComponent& transform, PathComponent& path, ChampionComponent& champion);
    void UpdatePosition(TransformComponent& transform, MovementComponent& movement) const
    {
        if (movement.InitialDelay > Fix::Zero)
            movement.InitialDelay -= simulationData.FixedDeltaTime;
        else if (movement.Speed != Fix::Zero && transform.IsEnabled)
            transform.Position = CalculateNextPosition(transform, movement, simulationData.FixedDeltaTime);
    }
    void UpdateEntitiesPosition();
    void UpdateProjectilesDirection();
    void UpdateHeroesTiles();
    void UpdateRandomMovementTiles();
    void UpdateChampionsLerpMovements();
    void OnSimulationStateChanged(SimulationState newState);
    void SetTeamChampionsInitialDelay(const TeamComponent& team);

    Filter<TransformComponent, MovementComponent, PathComponent, ChampionComponent> championsFilter =
        world.GetFilter<TransformComponent, MovementComponent, PathComponent, ChampionComponent>();
    Filter<TransformComponent, MovementComponent> otherMovingEntitiesFilter =
        world.GetFilter<TransformComponent, MovementComponent>(Without<ChampionComponent>);
    Filter<TransformComponent, TileModifierMovementComponent> randomMovementTransformFilter =
        world.GetFilter<TransformComponent, TileModifierMovementComponent>();
    Filter<TransformComponent, ProjectileComponent> projectilesFilter =
        world.GetFilter<TransformComponent, ProjectileComponent>();
    Filter<TransformComponent, LerpMovementComponent, ChampionComponent> lerpMovementFilter =
        world.GetFilter<TransformComponent, LerpMovementComponent, ChampionComponent>();
    Filter<HeroComponent> heroesFilter = world.GetFilter<HeroComponent>();
    Filter<TeamComponent> teamsFilter = world.GetFilter<TeamComponent>();
};

}
