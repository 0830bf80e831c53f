#include "Tovrask.Bravadon.Simulation/Components/Board.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/SimulationSystemData.h"
#include "Tovrask.Bravadon.Simulation/Verification/VerificationHash.h"
#include "Tovrask.Bravadon.Simulation/WorldQueries.h"
#include "Tovrask.FixedPoint/FixMath.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns the free tile around `center` with the highest score, or `from` if there is none. Between equal scores, the
// lowest row wins if `useBottomPriority` is true, otherwise the highest row. Within a row, the first tile wins.
template<class Score>
BoardTile& GetBestFreeTile(
    BoardComponent& board, BoardTile& from, const BoardTile& center, int radius, bool useBottomPriority, Score score)
{
    BoardTile* best = &from;
    Fix bestScore = Fix::MinValue;
    board.ForEachTileAround(center, radius,
        [&](BoardTile& tile)
        {
            if (&tile == &from || !tile.IsEmpty())
                return;

            const Fix tileScore = score(tile);
            if (tileScore < bestScore)
                return;
            const bool hasPriority = useBottomPriority ? tile.Y < best->Y : tile.Y > best->Y;
            if (tileScore == bestScore && best != &from && !hasPriority)
                return;

            best = &tile;
            bestScore = tileScore;
        });
    return *best;
}

BoardTile* GetEmptyTileNearestToColumn(BoardComponent& board, int row, int column)
{
    BoardTile* best = nullptr;
    for (int x = 0; x < board.Width; ++x)
    {
        BoardTile& tile = *board.GetTile(x, row);
        if (tile.IsEmpty() && (!best || std::abs(column - x) < std::abs(column - best->X)))
            best = &tile;
    }
    return best;
}

// Links each tile to its neighbors, and also to itself, which has no effect.
void LinkNeighbors(BoardComponent& board)
{
    for (const BoardTile& tile : board.Tiles())
        board.ForEachTileAround(tile, /*radius=*/1, [&](const BoardTile& neighbor) { board.AddLink(tile, neighbor); });
}

}

int32_t HashOf(const BoardTile& tile) { return tile.GetVerificationHash(); }

BoardTile::BoardTile(int x, int y, Fix size) : X(x), Y(y), WorldPosition(FixVec2(x, y) * size + size / 2)
{
    // Half the size adds no information, but the hashes of stored battles contain it.
    const auto hashWhen = [&](bool isObstacle, bool isEmpty)
    { return HashWith(HashOf(WorldPosition), isObstacle, isEmpty, X, Y, size, size / 2); };
    obstacleHash = hashWhen(/*isObstacle=*/true, /*isEmpty=*/false);
    emptyHash = hashWhen(/*isObstacle=*/false, /*isEmpty=*/true);
    takenHash = hashWhen(/*isObstacle=*/false, /*isEmpty=*/false);
}

std::string BoardTile::ToText() const { return Base::Format("X: {0}, Y: {1}, EntityInside: {2}", X, Y, EntityInside); }

std::string Graph::ToText() const
{
    std::string text;
    for (int from = 0; from < numberOfNodes; ++from)
    {
        for (int to = 0; to < numberOfNodes; ++to)
            text += Base::Format("{0}\t", HasLink(from, to));
        text += '\n';
    }
    return text;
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
    LinkNeighbors(*this);

    // GetDirection returns these directions. The direction from a tile to itself is the zero vector, which Normalize
    // does not change.
    directions.clear();
    for (int y = 1 - Height; y < Height; ++y)
        for (int x = 1 - Width; x < Width; ++x)
            directions.push_back((FixVec2(x, y) * TileSize).Normalize());
}

BoardTile* BoardComponent::GetNearestTile(FixVec2 worldPosition)
{
    // A shortcut without division, for the usual tile size.
    if (TileSize == Fix::One && worldPosition.X >= Fix::Zero && worldPosition.Y >= Fix::Zero)
        return GetTile(worldPosition.X.AsLong(), worldPosition.Y.AsLong());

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
            return &tile; // Another tile may be nearer, but stored battles rely on this choice.
        if (distance >= bestDistance)
            continue;

        best = &tile;
        bestDistance = distance;
    }
    return best;
}

BoardTile* BoardComponent::GetNearestEmptyTileBehind(
    BoardTile& from, FixVec2 forwardVector, ITileDistance distance, int maxDistance)
{
    BoardTile* best = nullptr;
    Fix bestDistance = Fix::MaxValue;
    ForEachTileAround(from, maxDistance,
        [&](BoardTile& tile)
        {
            if (&tile == &from || !tile.IsEmpty())
                return;

            const Fix tileDistance = distance(tile, from);
            const bool isBehind = forwardVector.Dot(tile.WorldPosition - from.WorldPosition) < Fix::Zero;
            if (tileDistance > bestDistance || !isBehind)
                return;

            best = &tile;
            bestDistance = tileDistance;
        });
    return best;
}

BoardTile* BoardComponent::GetEmptyBackLineTile(const BoardTile& referenceTile)
{
    const bool isBottomSide = IsBottomSideTile(referenceTile.X, referenceTile.Y);
    // The search begins at the edge of the tile's own side.
    for (int line = 0; line < Height; ++line)
    {
        const int row = isBottomSide ? line : Height - 1 - line;
        if (BoardTile* tile = GetEmptyTileNearestToColumn(*this, row, /*column=*/referenceTile.X))
            return tile;
    }
    return nullptr;
}

BoardTile* BoardComponent::GetEnemyCentroid(
    const TeamComponent* allyTeam, SimulationSystemData& systemData, bool onlyChampionsOnInitialTileSide)
{
    FixVec2 sum;
    int count = 0;
    for (const ChampionComponent& champion : GetAllChampions(systemData.EcsWorld))
    {
        if (champion.Team == allyTeam || champion.IsDead())
            continue;

        const BoardTile& tile = *champion.Pathfinding->NextPathTile;
        if (onlyChampionsOnInitialTileSide && GetTileSide(tile) != champion.Team->TileSide)
            continue;

        sum += tile.WorldPosition;
        ++count;
    }
    return count == 0 ? nullptr : GetNearestTile(sum / count);
}

BoardTile* BoardComponent::GetEmptyTileNearToEnemyCentroid(
    const TeamComponent* allyTeam, SimulationSystemData& systemData, bool onlyChampionsOnInitialTileSide)
{
    BoardTile* centroid = GetEnemyCentroid(allyTeam, systemData, onlyChampionsOnInitialTileSide);
    if (!centroid || centroid->IsEmpty())
        return centroid;

    return &GetNearestEmptyNeighbor(
        *centroid, /*radius=*/2, TileDistanceProvider::Chebyshev, /*useBottomPriority=*/true);
}

BoardTile& BoardComponent::GetEmptyNeighborNearestTo(
    BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority)
{
    return GetBestFreeTile(
        *this, from, from, radius, useBottomPriority, [&](const BoardTile& tile) { return -distance(tile, to); });
}

BoardTile& BoardComponent::GetNearestEmptyNeighbor(
    BoardTile& from, int radius, ITileDistance distance, bool useBottomPriority)
{
    return GetEmptyNeighborNearestTo(from, from, radius, distance, useBottomPriority);
}

BoardTile& BoardComponent::GetNearestAndCheapestEmptyNeighbour(BoardTile& from, const BoardTile& to)
{
    // The distance to `to` counts most. Between equally near tiles, the tile nearest to `from` wins.
    constexpr int WeightOfTarget = 100;
    const auto costOf = [&](const BoardTile& tile)
    {
        return WeightOfTarget * TileDistanceProvider::EuclideanSquared(tile, to) +
               TileDistanceProvider::EuclideanSquared(from, tile);
    };

    // If several tiles have the lowest cost, the last one wins. Stored battles rely on this choice.
    BoardTile* best = &from;
    Fix bestCost = costOf(from);
    const int wholeBoard = std::max(Width, Height);
    ForEachTileAround(from, wholeBoard,
        [&](BoardTile& tile)
        {
            if (&tile == &from || !tile.IsEmpty())
                return;

            const Fix cost = costOf(tile);
            if (cost > bestCost)
                return;

            best = &tile;
            bestCost = cost;
        });
    return *best;
}

BoardTile& BoardComponent::GetFarthestEmptyNeighborOnTargetRadius(
    BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority)
{
    return GetBestFreeTile(
        *this, from, to, radius, useBottomPriority, [&](const BoardTile& tile) { return distance(tile, from); });
}

BoardTile& BoardComponent::GetFarthestEmptyNeighborOnRadius(
    BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority)
{
    return GetBestFreeTile(
        *this, from, to, radius, useBottomPriority, [&](const BoardTile& tile) { return distance(tile, to); });
}

BoardTile& BoardComponent::GetRandomTile(IRandomProvider& random)
{
    return tiles[random.GetValue(0, static_cast<int>(tiles.size()))];
}

BoardTile& BoardComponent::GetRandomTile(IRandomProvider& random, TileSide tileSide)
{
    const int middle = Height / 2;
    const int x = random.GetValue(0, Width);
    const int y = tileSide == TileSide::Top ? random.GetValue(middle, Height) : random.GetValue(0, middle);
    return *GetTile(x, y);
}

BoardTile* BoardComponent::GetRandomCorner(IRandomProvider& random)
{
    const int x = random.IsLucky(/*percentage=*/50) ? 0 : Width - 1;
    const int y = random.IsLucky(/*percentage=*/50) ? 0 : Height - 1;
    return GetTile(x, y);
}

// Counts each tile as one unit wide, whatever TileSize is.
FixVec2 BoardComponent::GetUpperRightPosition() const { return FixVec2(Width, Height) + TileSize / 2; }

// Counts each tile as one unit wide, as on all boards of the game.
FixVec2 BoardComponent::GetHeroPosition(TileSide tileSide) const
{
    if (tileSide == TileSide::Bottom)
        return boardSpecification->HeroBottomOffset;

    return FixVec2(boardSpecification->Width, boardSpecification->Height) + boardSpecification->HeroTopOffset;
}

void BoardComponent::ClearAllTiles()
{
    for (BoardTile& tile : tiles)
        tile.Clear();
}

void BoardComponent::OnReset()
{
    Id.clear();
    Width = Height = -1;
    tiles.clear();
    boardGraph = {};
    directions.clear();
    boardSpecification = nullptr;
    CenterPosition = FixVec2::Zero;
    // TileSize needs no reset, because Initialize always sets it.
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
    NextPathTile = OriginTile = &currentTile;
}

void PathComponent::SetOriginTargetTiles(BoardTile* originTile, BoardTile* targetTile)
{
    RestoreDiagonalLinks();
    NextPathTile = targetTile; // The member TargetTile stays, because it is the end of the whole path.
    OriginTile = originTile;
}

void PathComponent::SetNextPathTile(BoardTile& originTile, BoardTile& nextPathTile)
{
    RestoreDiagonalLinks();
    // If the diagonal step of another champion has cut the link, this champion stays on its tile.
    BoardTile& next = board->AreLinked(originTile, nextPathTile) ? nextPathTile : originTile;
    CutDiagonalLinks(originTile, next);
    next.EntityInside = Entity;
    NextPathTile = &next;
    OriginTile = &originTile;
}

void PathComponent::CutDiagonalLinks(const BoardTile& originTile, const BoardTile& nextPathTile)
{
    if (originTile.X == nextPathTile.X || originTile.Y == nextPathTile.Y)
        return; // Only diagonal steps can cross each other.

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
    WaitBeforeChangingPath = false;
    IsEnabled = true;
    HasReachedDestination = true;
    NextPathWaypoint.reset();
    Carrier = {};
    // SleepTimer keeps its value, so the next champion that uses this component also sleeps for the remaining time.
    // Battles depend on this.
}

int32_t PathComponent::GetVerificationHash() const
{
    return HashWith(DataComponent::GetVerificationHash(), NextPathTile, OriginTile, TargetTile, HasReachedDestination,
        WaitBeforeChangingPath, OverrideTargetTile, IsEnabled, SleepTimer);
}

}
