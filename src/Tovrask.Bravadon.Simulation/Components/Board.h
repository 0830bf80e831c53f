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
    FixVec2 WorldPosition; // Its centre.
    Entity EntityInside;   // Who occupies or has reserved it.
    bool IsObstacle = false;

    // Also when its occupant is gone from the world without leaving it.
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

// Directed links between tiles: where a champion may step.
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

    std::string ToText() const; // A line for each node's links.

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
    // The square of tiles up to so many columns and rows away, the middle one too, as far as it lies on the board.
    // Column by column, each upward: the ties of queries depend on it.
    template<class Visit>
    void ForEachTileAround(const BoardTile& center, int radius, Visit&& visit)
    {
        radius = std::min(radius, std::max(Width, Height));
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

    // From the middle of one tile to that of another, with length one.
    FixVec2 GetDirection(const BoardTile& from, const BoardTile& to) const
    {
        return directions[IndexOfStep(to.X - from.X, to.Y - from.Y)];
    }

    // These find null when there is no such tile.
    BoardTile* GetNearestTile(FixVec2 worldPosition);
    BoardTile* GetNearestTileWithOffset(FixVec2 worldPosition, bool shouldBeEmpty);
    BoardTile* GetNearestEmptyTileBehind(
        BoardTile& from, FixVec2 forwardVector, ITileDistance distance, int maxDistance);
    BoardTile* GetEmptyBackLineTile(const BoardTile& referenceTile);
    BoardTile* GetEnemyCentroid(
        const TeamComponent* allyTeam, SimulationSystemData& systemData, bool onlyChampionsOnInitialTileSide);
    // The centroid itself, though taken, when no tile near it is free.
    BoardTile* GetEmptyTileNearToEnemyCentroid(
        const TeamComponent* allyTeam, SimulationSystemData& systemData, bool onlyChampionsOnInitialTileSide);

    // These find `from` itself when there is no such tile.
    BoardTile& GetEmptyNeighborNearestTo(
        BoardTile& from, const BoardTile& to, int radius, ITileDistance distance, bool useBottomPriority);
    BoardTile& GetNearestEmptyNeighbor(BoardTile& from, int radius, ITileDistance distance, bool useBottomPriority);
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
    // Of a number of columns and rows between two tiles.
    int IndexOfStep(int x, int y) const { return x + Width - 1 + (y + Height - 1) * (2 * Width - 1); }

    std::vector<BoardTile> tiles;
    Graph boardGraph;
    std::vector<FixVec2> directions;
    const BoardSpecification* boardSpecification = nullptr;
};

// The first step of a path, and what the whole path costs.
struct WaypointPath
{
    static const WaypointPath Null; // No path: any real one beats it.

    BoardTile* Tile = nullptr;
    int PathLength = 0;
    bool IsPartialPath = false; // It ends short of its target.
    Fix PathCost;

    bool IsNull() const { return !Tile; }
};

inline const WaypointPath WaypointPath::Null{nullptr, 9999, true, 9999};

// The step that a champion is taking. While it steps diagonally, nobody may cross the other diagonal of the same
// square.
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
    bool HasEnemy = false; // In this tick. Not hashed.
    Fix SleepTimer;
    Simulation::Entity Carrier; // The modifier that carries the champion. Not hashed.

    void Initialize(BoardComponent& board, BoardTile& currentTile);
    // For effects that place or carry a champion.
    void SetOriginTargetTiles(BoardTile* originTile, BoardTile* targetTile);
    // Between two steps it keeps its own tile reserved.
    void StayOn(BoardTile& tile)
    {
        if (cutCorners[0])
            RestoreDiagonalLinks();
        tile.EntityInside = Entity;
        NextPathTile = OriginTile = &tile;
    }
    // Starts a step and reserves its tile. Where the way is cut, the champion stays.
    void SetNextPathTile(BoardTile& originTile, BoardTile& nextPathTile);
    // For whoever does not finish its step.
    void RestoreDiagonalLinks();

    void OnReset() override;
    int32_t GetVerificationHash() const override;

private:
    void CutDiagonalLinks(const BoardTile& originTile, const BoardTile& nextPathTile);

    BoardComponent* board = nullptr;        // Not hashed, like the next.
    std::array<BoardTile*, 2> cutCorners{}; // The two tiles whose links this champion removed.
};

}
