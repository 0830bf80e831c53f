#include "Tovrask.Bravadon.Simulation/Systems/MovementSystem.h"

#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Heroes shoot from outside the board. Until such a projectile reaches the board, its CurrentTile is null.
bool HasLeftBoard(const ProjectileComponent& projectile, const TransformComponent& transform, BoardComponent& board)
{
    return projectile.CurrentTile && !board.GetNearestTile(transform.Position);
}

// Also updates how far the projectile has flown.
void TurnToTarget(ProjectileComponent& projectile, TransformComponent& transform)
{
    if (!projectile.HasFixedTargetPosition)
        projectile.TargetPosition = projectile.CurrentTarget()->Transform->Position;
    if (projectile.TrajectoryDistance == Fix::Zero)
        return; // The projectile started at its target.

    const FixVec2 toTarget = projectile.TargetPosition - transform.Position;
    const Fix distance = toTarget.GetMagnitude();
    projectile.TrajectoryProgression = Fix::One - distance / projectile.TrajectoryDistance;
    // At the target, the distance is 0. Then Forward also becomes 0, because Fix returns 0 for a division by 0.
    transform.Forward = toTarget / distance;
}

// `progress` is 0 at the start of the movement and 1 at its end.
void SetPositionOnLine(TransformComponent& transform, const LerpMovementComponent& lerpMovement, Fix progress)
{
    transform.Position = FixMath::Lerp(lerpMovement.OriginPosition, lerpMovement.TargetPosition, progress);
    if (lerpMovement.ShouldLookAtTarget)
    {
        const FixVec2 toTarget = lerpMovement.LookAtPosition - transform.Position;
        transform.Forward = FixMath::Lerp(lerpMovement.InitialForward, toTarget, progress).Normalize();
    }
}

}

void MovementSystem::Init() { Listen(signals.OnSimulationStateChanged, &MovementSystem::OnSimulationStateChanged); }

void MovementSystem::Run()
{
    if (!simulationData.Lull.IsStandoff) // In a standoff, all champions stay on their tiles.
    {
        simulationData.Lull.HaveAllStood = true; // becomes false below if a champion moves or waits
        simulationData.Board->ClearAllTiles();
        UpdateChampionsPath(*simulationData.Board);
        UpdateHeroesTiles();
    }
    UpdateEntitiesPosition();
    UpdateProjectilesDirection();
    UpdateRandomMovementTiles();
    UpdateChampionsLerpMovements();
}

bool MovementSystem::HasReachedDestination(
    const TransformComponent& transformComponent, const PathComponent& pathComponent)
{
    return FixMath::Distance(transformComponent.Position, pathComponent.NextPathTile->WorldPosition) <= Fix::_0_1;
}

// The order of the multiplications must not change, because it affects the rounding.
FixVec2 MovementSystem::CalculateNextPosition(
    const TransformComponent& transform, const MovementComponent& movement, Fix deltaTime)
{
    return transform.Position + transform.Forward * movement.Speed * deltaTime;
}

void MovementSystem::UpdateChampionsPath(BoardComponent& board)
{
    for (auto [transform, movement, path, champion] : championsFilter)
    {
        const bool isDead = champion.IsDead();
        if (isDead)
        {
            transform.IsEnabled = false;
            path.RestoreDiagonalLinks(); // An unfinished diagonal step no longer blocks the way of others.
        }
        else
        {
            FollowPath(board, transform, movement, path, champion);
        }
        const bool isWalking = !isDead && movement.Speed != Fix::Zero;
        if (isWalking || movement.InitialDelay > Fix::Zero)
            simulationData.Lull.HaveAllStood = false;
        UpdatePosition(transform, movement);
    }
}

void MovementSystem::FollowPath(BoardComponent& board, TransformComponent& transform, MovementComponent& movement,
    PathComponent& path, ChampionComponent& champion)
{
    if (path.IsEnabled)
    {
        // A champion that cannot turn to its next tile would walk past it.
        movement.Speed = path.HasReachedDestination || !champion.CanRotate() ? Fix::Zero : champion.Status.Speed;
        UpdateChampionPath(board, transform, path, champion);
    }
    else
    {
        champion.Tile->EntityInside = champion.Entity; // The champion cannot walk, but still needs its tile.
    }
    path.NextPathTile->EntityInside = champion.Entity;
}

void MovementSystem::UpdateChampionPath(
    BoardComponent& board, TransformComponent& transform, PathComponent& path, ChampionComponent& champion)
{
    if (transform.Position == path.NextPathTile->WorldPosition)
    {
        // Most champions stand still. For them, this code sets the same values as the code below, but it needs no slow
        // square roots and divisions.
        champion.Tile = path.NextPathTile;
        path.HasReachedDestination = true;
        if (champion.CanRotate())
            transform.Forward = FixVec2::Zero;
        return;
    }

    simulationData.Lull.HaveAllStood = false;
    BoardTile* tile = board.GetNearestTile(transform.Position);
    if (!tile)
        throw Base::NotSupportedException("Champion " + champion.Id + " is out of the board.");

    tile->EntityInside = champion.Entity;
    champion.Tile = tile;
    if (champion.CanRotate())
        transform.LookAt(path.NextPathTile->WorldPosition);

    path.HasReachedDestination = HasReachedDestination(transform, path);
    if (path.HasReachedDestination)
        transform.Position = path.NextPathTile->WorldPosition;
}

void MovementSystem::UpdateEntitiesPosition()
{
    for (auto [transform, movement] : otherMovingEntitiesFilter)
        UpdatePosition(transform, movement);
}

void MovementSystem::UpdateProjectilesDirection()
{
    for (auto [transform, projectile] : projectilesFilter)
    {
        if (HasLeftBoard(projectile, transform, *simulationData.Board))
        {
            projectile.Entity.Destroy();
            continue;
        }

        if (!projectile.Specification->FollowTarget)
            projectile.TrajectoryProgression = Fix::Zero;
        else if (projectile.HasValidTarget())
            TurnToTarget(projectile, transform);
    }
}

void MovementSystem::UpdateHeroesTiles()
{
    for (const HeroComponent& hero : heroesFilter)
    {
        if (!hero.Tile)
            continue;

        hero.Tile->EntityInside = hero.Entity;
        // While a hero is on the board, every tick must run this update. Otherwise, a champion would not get its tile
        // back after the hero has left it.
        simulationData.Lull.HaveAllStood = false;
    }
}

void MovementSystem::UpdateRandomMovementTiles()
{
    for (auto [transform, movement] : randomMovementTransformFilter)
        movement.CurrentTile = simulationData.Board->GetNearestTile(transform.Position);
}

void MovementSystem::UpdateChampionsLerpMovements()
{
    for (auto [transform, lerpMovement, champion] : lerpMovementFilter)
    {
        if (champion.IsDead())
            continue;

        lerpMovement.RemainingTime -= simulationData.FixedDeltaTime;
        if (lerpMovement.Duration < Fix::_0_01)
            continue; // The movement is too short for a position in between.

        const Fix progress = Fix::One - lerpMovement.RemainingTime / lerpMovement.Duration;
        if (progress > Fix::One)
            continue; // The movement is over. The modifier that started it moves the champion to its tile.

        simulationData.Lull.HaveAllStood = false;
        SetPositionOnLine(transform, lerpMovement, progress);
        // The tile where this movement ends. NextPathTile may be a different tile, because a HookModifierSpecification
        // may already have chosen the tile to which it will pull the champion.
        champion.Tile = simulationData.Board->GetNearestTile(lerpMovement.TargetPosition);
        champion.Tile->EntityInside = champion.Entity;
    }
}

void MovementSystem::OnSimulationStateChanged(SimulationState newState)
{
    if (newState != SimulationState::Battle)
        return;

    simulationData.Lull.HaveAllStood = false;
    for (auto [transform, movement, path, champion] : championsFilter)
        transform.IsEnabled = true;
    for (const TeamComponent& team : teamsFilter)
        SetTeamChampionsInitialDelay(team);
}

// The champions of a team start to walk one after the other. All of them may attack as soon as they reach an enemy.
void MovementSystem::SetTeamChampionsInitialDelay(const TeamComponent& team)
{
    Fix delay = Fix::_0_01;
    for (auto [transform, movement, path, champion] : championsFilter)
    {
        if (!team.IsTeamMember(champion))
            continue;

        if (movement.InitialDelay <= Fix::Zero)
            movement.InitialDelay = delay;
        champion.RemainingAttackCooldownInSeconds = Fix::Zero;
        delay += Fix::_0_01;
    }
}

}
