#include "Tovrask.Bravadon.Simulation/Systems/TileModifierMovementSystem.h"

#include "Tovrask.Bravadon.Simulation/Data/TileModifierUnitSpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/MovementSystem.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

struct Box
{
    FixVec2 Lower;
    FixVec2 Upper;
};

// Returns the half of the board where the team's enemies started, without half a tile at each edge. Treats tiles as if
// they were one unit wide, as they are on all boards of the game.
Box GetEnemySide(const BoardComponent& board, const TeamComponent& team)
{
    const Fix halfTile = board.TileSize / 2;
    const int middle = board.Height / 2;
    const bool isTop = team.TileSide == TileSide::Bottom;
    const int begin = isTop ? middle : 0;
    const int end = isTop ? board.Height : middle;
    return {.Lower = {halfTile, begin + halfTile}, .Upper = {board.Width - halfTile, end - halfTile}};
}

// If the next step would touch a bound, returns the direction away from it.
Fix Reflected(Fix direction, Fix next, Fix lower, Fix upper)
{
    if (next <= lower)
        return FixMath::Abs(direction);
    return next >= upper ? -FixMath::Abs(direction) : direction;
}

}

void TileModifierMovementSystem::Run()
{
    // Later in this tick, a hazard may reach a champion, and move it or give it another enemy.
    if (randomMovementFilter.Count() > 0)
        simulationData.Lull.IsStandoff = false;

    for (auto [transform, movement, tileModifierMovement] : randomMovementFilter)
    {
        UpdateUnitDirection(tileModifierMovement, transform);
        ReflectIfUnitMovesOutOfEnemySide(tileModifierMovement, transform, movement);
    }
}

void TileModifierMovementSystem::UpdateUnitDirection(
    TileModifierMovementComponent& movement, TransformComponent& transform)
{
    movement.RemainingCooldown -= simulationData.FixedDeltaTime;
    if (movement.RemainingCooldown > Fix::Zero || !movement.CurrentTile)
        return;

    movement.RemainingCooldown = movement.Specification->RandomizeDirectionCooldown;
    const BoardTile* centroid =
        simulationData.Board->GetEnemyCentroid(movement.Team, simulationData, /*onlyChampionsOnInitialTileSide=*/true);
    if (!centroid || TileDistanceProvider::Chebyshev(*centroid, *movement.CurrentTile) <
                         Fix(movement.Specification->TargetCentroidDistance))
        return;

    transform.Forward = (centroid->WorldPosition - movement.CurrentTile->WorldPosition).Normalize();
}

void TileModifierMovementSystem::ReflectIfUnitMovesOutOfEnemySide(
    const TileModifierMovementComponent& tileModifierMovement, TransformComponent& transform,
    const MovementComponent& movement)
{
    const FixVec2 next = MovementSystem::CalculateNextPosition(transform, movement, simulationData.FixedDeltaTime);
    const auto [lower, upper] = GetEnemySide(*simulationData.Board, *tileModifierMovement.Team);
    if (next.X > lower.X && next.X < upper.X && next.Y > lower.Y && next.Y < upper.Y)
        return;

    const FixVec2 forward = transform.Forward;
    transform.Forward =
        FixVec2(Reflected(forward.X, next.X, lower.X, upper.X), Reflected(forward.Y, next.Y, lower.Y, upper.Y))
            .Normalize();
}

}
