#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{
int32_t HashOf(const BoardTile& tile) { return tile.GetVerificationHash(); }

BoardTile::BoardTile(int x, int y, Fix size) : X(x), Y(y), WorldPosition(FixVec2(x, y) * size + size / 2)
{
    const auto hashWhen = [&](bool isEmpty)
    { return HashWith(HashOf(WorldPosition), IsObstacle, isEmpty, X, Y, size, size / 2); };
    emptyHash = hashWhen(true);
    takenHash = hashWhen(false);
}

void BoardComponent::Initialize(const BoardSpecification& specification)
{
    boardSpecification = &specification;
    Width = specification.Width;
    Height = specification.Height;
    TileSize = specification.TileSize;
    CenterPosition = FixVec2(Fix::Ratio(Width, 2), Fix::Ratio(Height, 2)) * TileSize;

    tiles.clear();
    tiles.reserve(Width * Height);
    for (int y = 0; y < Height; ++y)
        for (int x = 0; x < Width; ++x)
            tiles.emplace_back(x, y, TileSize);

    boardGraph = Graph(Width * Height);
    for (const BoardTile& tile : tiles)
        ForEachTileAround(tile, 1, [&](const BoardTile& neighbor) { AddLink(tile, neighbor); });
}

BoardTile* BoardComponent::GetNearestTile(FixVec2 worldPosition)
{
    const FixVec2 position = worldPosition / TileSize;
    return GetTile(FixMath::Floor(position.X).AsLong(), FixMath::Floor(position.Y).AsLong());
}

BoardTile* BoardComponent::GetNearestTileWithOffset(FixVec2 worldPosition, bool shouldBeEmpty)
{
    BoardTile* best = nullptr;
    Fix bestDistance = Fix::MaxValue;
    for (BoardTile& tile : tiles)
    {
        if (shouldBeEmpty && !tile.IsEmpty())
            continue;

        const Fix distance = FixMath::Distance(worldPosition, tile.WorldPosition);
        if (distance <= TileSize)
            return &tile; // The first one so near, though another may be nearer.
        if (distance >= bestDistance)
            continue;

        best = &tile;
        bestDistance = distance;
    }
    return best;
}

FixVec2 BoardComponent::GetHeroPosition(TileSide tileSide) const
{
    if (tileSide == TileSide::Bottom)
        return boardSpecification->HeroBottomOffset;

    return FixVec2(boardSpecification->Width, boardSpecification->Height) + boardSpecification->HeroTopOffset;
}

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
