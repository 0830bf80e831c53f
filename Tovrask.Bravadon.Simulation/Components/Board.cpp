#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"

namespace Tovrask::Bravadon::Simulation
{
int32_t HashOf(const BoardTile& tile) { return tile.GetVerificationHash(); }

void BoardComponent::OnReset()
{
    Id.clear();
    Width = Height = -1;
    tiles.clear();
    boardGraph = {};
    boardSpecification = nullptr;
    CenterPosition = FixVec2::Zero;
}

int32_t BoardComponent::GetVerificationHash() const
{
    int32_t hash = HashWith(DataComponent::GetVerificationHash(), Width, Height, TileSize, CenterPosition, Id);
    for (const BoardTile& tile : tiles)
        hash = Fold(hash, tile.GetVerificationHash());
    return Fold(hash, boardGraph.NumberOfNodes());
}

void PathComponent::Initialize(BoardComponent& ownBoard, BoardTile& currentTile)
{
    OnReset();
    board = &ownBoard;
    WaitBeforeChangingPath = false;
    NextPathTile = OriginTile = &currentTile;
}

void PathComponent::SetOriginTargetTiles(BoardTile* originTile, BoardTile* targetTile)
{
    RestoreDiagonalLinks();
    NextPathTile = targetTile;
    OriginTile = originTile;
}

void PathComponent::SetNextPathTile(BoardTile& originTile, BoardTile& nextPathTile)
{
    RestoreDiagonalLinks();
    BoardTile& next = board->AreLinked(originTile, nextPathTile) ? nextPathTile : originTile;
    CutDiagonalLinks(originTile, next);
    next.EntityInside = Entity;
    NextPathTile = &next;
    OriginTile = &originTile;
}

void PathComponent::CutDiagonalLinks(const BoardTile& originTile, const BoardTile& nextPathTile)
{
    if (originTile.X == nextPathTile.X || originTile.Y == nextPathTile.Y)
        return;

    cutCorners = {board->GetTile(nextPathTile.X, originTile.Y), board->GetTile(originTile.X, nextPathTile.Y)};
    board->RemoveLink(*cutCorners[0], *cutCorners[1]);
    board->RemoveLink(*cutCorners[1], *cutCorners[0]);
}

void PathComponent::RestoreDiagonalLinks()
{
    if (!cutCorners[0])
        return;

    board->AddLink(*cutCorners[0], *cutCorners[1]);
    board->AddLink(*cutCorners[1], *cutCorners[0]);
    cutCorners = {};
}

void PathComponent::OnReset()
{
    RestoreDiagonalLinks();
    board = nullptr;
    NextPathTile = OriginTile = TargetTile = nullptr;
    OverrideTargetTile = false;
    IsEnabled = true;
    HasReachedDestination = true;
    NextPathWaypoint.reset();
}

int32_t PathComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), NextPathTile, OriginTile, TargetTile, HasReachedDestination,
        WaitBeforeChangingPath, OverrideTargetTile, IsEnabled, SleepTimer);
}
}
