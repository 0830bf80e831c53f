#pragma once

#include "Tovrask.Bravadon.Simulation/Ecs.h"
#include "Tovrask.Bravadon.Simulation/TileDistance.h"

#include <algorithm>
#include <optional>

namespace Tovrask::Bravadon::Simulation
{

struct BoardSpecification;

class BoardTile
{
public:
    BoardTile(int x, int y, Fix size);

    int X;
    int Y;
    FixVec2 WorldPosition; // the tile's centre
    Entity EntityInside;   // the entity that occupies or has reserved the tile
    bool IsObstacle = false;

    // Also true if the entity inside was destroyed without leaving the tile.
    bool IsEmpty() const { return !IsObstacle && !EntityInside.IsValidAndAlive(); }
    void Clear() { EntityInside = {}; }

    std::string ToText() const;
    int32_t GetVerificationHash() const { return IsObstacle ? obstacleHash : IsEmpty() ? emptyHash : takenHash; }

private:
    int32_t obstacleHash;
    int32_t emptyHash;
    int32_t takenHash;
};

inline Fix TileDistanceProvider::Chebyshev(const BoardTile& fromTile, const BoardTile& toTile)
{
    return std::max(std::abs(fromTile.X - toTile.X), std::abs(fromTile.Y - toTile.Y));
}

// Directed links between tiles: the steps that champions may take.
class Graph
{
public:
    Graph() = default;
    explicit Graph(int numberOfNodes) : numberOfNodes(numberOfNodes), links(numberOfNodes * numberOfNodes) {}

    int NumberOfNodes() const { return numberOfNodes; }
    void AddLink(int fromNodeIndex, int toNodeIndex) { links[fromNodeIndex * numberOfNodes + toNodeIndex] = true; }
    void RemoveLink(int fromNodeIndex, int toNodeIndex) { links[fromNodeIndex * numberOfNodes + toNodeIndex] = false; }
    bool HasLink(int fromNodeIndex, int toNodeIndex) const
    {
        return links[fromNodeIndex * numberOfNodes + toNodeIndex];
    }

    std::string ToText() const; // one line for each node, with its links

private:
    int numberOfNodes = 0;
    std::vector<bool> links;
};

struct BoardComponent final : DataComponent
{
    std::string Id;
    int Width = -1;
    int Height = -1;
    Fix TileSize = Fix::One;
    FixVec2 CenterPosition;

    void Initialize(const BoardSpecification& specification);

    int IndexOf(const BoardTile& tile) const { return tile.X + tile.Y * Width; }
    // -1 outside the board.
    int GetTileIndex(int64_t x, int64_t y) const { return IsOutsideBoard(x, y) ? -1 : static_cast<int>(x + y * Width); }
    bool IsOutsideBoard(int64_t x, int64_t y) const { return x < 0 || y < 0 || x >= Width || y >= Height; }
    // Null outside the board.
    BoardTile* GetTile(int64_t x, int64_t y) { return IsOutsideBoard(x, y) ? nullptr : &tiles[x + y * Width]; }
    std::span<BoardTile> Tiles() { return tiles; }
    // Visits the tiles that are at most `radius` columns and rows away, including `center`. The order is column by
    // column, each from bottom to top. If a query finds equally good tiles, its result may depend on this order.
    template<class Visit>
    void ForEachTileAround(const BoardTile& center, int radius, Visit&& visit)
    {
        radius = std::min(radius, std::max(Width, Height)); // A huge radius would make the sums below overflow.
        for (int x = std::max(center.X - radius, 0); x <= std::min(center.X + radius, Width - 1); ++x)
            for (int y = std::max(center.Y - radius, 0); y <= std::min(center.Y + radius, Height - 1); ++y)
                visit(tiles[x + y * Width]);
    }

    TileSide GetTileSide(int, int y) const { return IsBottomSideTile(0, y) ? TileSide::Bottom : TileSide::Top; }
    TileSide GetTileSide(const BoardTile& tile) const { return GetTileSide(tile.X, tile.Y); }
    bool IsBottomSideTile(int, int y) const { return y < Height / 2; }

    bool AreLinked(const BoardTile& tile1, const BoardTile& tile2) const
    {
        return boardGraph.HasLink(IndexOf(tile1), IndexOf(tile2));
    }
    void AddLink(const BoardTile& tile1, const BoardTile& tile2) { boardGraph.AddLink(IndexOf(tile1), IndexOf(tile2)); }
    void RemoveLink(const BoardTile& tile1, const BoardTile& tile2)
    {
        boardGraph.RemoveLink(IndexOf(tile1), IndexOf(tile2));
    }

    // Returns the direction from the center of one tile to the center of the other, with length 1.
    FixVec2 GetDirection(const BoardTile& from, const BoardTile& to) const
    {
        return directions[IndexOfStep(to.X - from.X, to.Y - from.Y)];
    }

    // The following functions return null if no tile fits.
    BoardTile* GetNearestTile(FixVec2 worldPosition);
    // Returns the first tile whose center is at most TileSize away, or else the nearest tile.
    BoardTile* GetNearestTileWithOffset(FixVec2 worldPosition, bool shouldBeEmpty);
    BoardTile* GetNearestEmptyTileBehind(
        BoardTile& from, FixVec2 forwardVector, ITileDistance distance, int maxDistance);
    BoardTile* GetEmptyBackLineTile(const BoardTile& referenceTile);
    BoardTile* GetEnemyCentroid(
        const TeamComponent* allyTeam, SimulationSystemData& systemData, bool onlyChampionsOnInitialTileSide);
    // If no tile near the centroid is free, the centroid itself is returned, although it is taken.
    BoardTile* GetEmptyTileNearToEnemyCentroid(
        const TeamComponent* allyTeam, SimulationSystemData& systemData, bool onlyChampionsOnInitialTileSide);

    // The following functions return `from` if no tile fits.
    BoardTile& GetEmptyNeighborNearestTo(
        BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority);
    BoardTile& GetNearestEmptyNeighbor(BoardTile& from, int radius, ITileDistance distance, bool useBottomPriority);
    // Searches the whole board for the free tile that is nearest to `to`.
    BoardTile& GetNearestAndCheapestEmptyNeighbour(BoardTile& from, const BoardTile& to);
    BoardTile& GetFarthestEmptyNeighborOnTargetRadius(
        BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority);
    BoardTile& GetFarthestEmptyNeighborOnRadius(
        BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority);

    BoardTile& GetRandomTile(IRandomProvider& random);
    BoardTile& GetRandomTile(IRandomProvider& random, TileSide tileSide);
    BoardTile* GetRandomCorner(IRandomProvider& random);

    FixVec2 GetUpperRightPosition() const;
    FixVec2 GetHeroPosition(TileSide tileSide) const;

    void ClearAllTiles();
    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    // Returns the index in `directions` for a distance of x columns and y rows.
    int IndexOfStep(int x, int y) const { return x + Width - 1 + (y + Height - 1) * (2 * Width - 1); }

    std::vector<BoardTile> tiles;
    Graph boardGraph;
    std::vector<FixVec2> directions;
    const BoardSpecification* boardSpecification = nullptr;
};

// The first step of a path, with the length and the cost of the whole path.
struct WaypointPath
{
    static const WaypointPath Null; // no path; any real path is better

    BoardTile* Tile = nullptr;
    int PathLength = 0;
    bool IsPartialPath = false; // The path ends before its target.
    Fix PathCost;

    bool IsNull() const { return !Tile; }
};

inline const WaypointPath WaypointPath::Null{nullptr, 9999, true, 9999};

// The step that a champion is taking. During a diagonal step, no other champion may take the diagonal that crosses it.
struct PathComponent final : DataComponent
{
    BoardTile* NextPathTile = nullptr;
    BoardTile* OriginTile = nullptr;
    BoardTile* TargetTile = nullptr;
    bool HasReachedDestination = true;
    std::optional<WaypointPath> NextPathWaypoint;
    bool WaitBeforeChangingPath = false;
    bool OverrideTargetTile = false; // An effect chose the target tile, so the champion must stand on it exactly.
    bool IsEnabled = true;
    bool HasEnemy = false; // for the current tick; not hashed
    Fix SleepTimer;
    Simulation::Entity Carrier; // The modifier that carries the champion. Not hashed.

    void Initialize(BoardComponent& board, BoardTile& currentTile);
    // Used by effects that place or carry a champion. `targetTile` becomes the NextPathTile.
    void SetOriginTargetTiles(BoardTile* originTile, BoardTile* targetTile);
    // Keeps the champion's own tile reserved between two steps.
    void StayOn(BoardTile& tile)
    {
        if (cutCorners[0]) // saves the call in most ticks
            RestoreDiagonalLinks();
        tile.EntityInside = Entity;
        NextPathTile = OriginTile = &tile;
    }
    // Starts a step and reserves the next tile. If the link to that tile is cut, the champion stays where it is.
    void SetNextPathTile(BoardTile& originTile, BoardTile& nextPathTile);
    // Call it if a champion does not finish its step.
    void RestoreDiagonalLinks();

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    void CutDiagonalLinks(const BoardTile& originTile, const BoardTile& nextPathTile);

    BoardComponent* board = nullptr;        // not hashed, like cutCorners
    std::array<BoardTile*, 2> cutCorners{}; // The two tiles whose links this champion removed.
};

}
