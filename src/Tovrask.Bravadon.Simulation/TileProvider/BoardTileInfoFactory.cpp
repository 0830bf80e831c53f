#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"

#include <algorithm>

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Returns the `count` highest or lowest rows of a side.
std::vector<TileInfo> GetRows(int boardWidth, int boardHeight, TileSide tileSide, int count, bool fromHighest)
{
    const int middle = boardHeight / 2;
    int begin = tileSide == TileSide::Bottom ? 0 : middle;
    int end = tileSide == TileSide::Bottom ? middle : boardHeight;
    if (fromHighest)
        begin = std::max(begin, end - count);
    else
        end = std::min(end, begin + count);

    std::vector<TileInfo> tiles;
    for (int x = 0; x < boardWidth; ++x)
        for (int y = begin; y < end; ++y)
            tiles.push_back({.ChampionId = {}, .BoardPositionX = x, .BoardPositionY = y, .TileSide = tileSide});
    return tiles;
}

}

std::vector<TileInfo> BoardTileInfoFactory::GetAllTiles(int boardWidth, int boardHeight)
{
    std::vector<TileInfo> tiles = GetAllTilesFromSide(boardWidth, boardHeight, TileSide::Bottom);
    std::ranges::move(GetAllTilesFromSide(boardWidth, boardHeight, TileSide::Top), std::back_inserter(tiles));
    return tiles;
}

std::vector<TileInfo> BoardTileInfoFactory::GetAllTilesFromSide(int boardWidth, int boardHeight, TileSide tileSide)
{
    return GetRows(boardWidth, boardHeight, tileSide, boardHeight, /*fromHighest=*/false);
}

std::vector<TileInfo> BoardTileInfoFactory::GetFrontTiles(
    int boardWidth, int boardHeight, TileSide tileSide, int radius)
{
    return GetRows(boardWidth, boardHeight, tileSide, radius, tileSide == TileSide::Bottom);
}

std::vector<TileInfo> BoardTileInfoFactory::GetBackTiles(int boardWidth, int boardHeight, TileSide tileSide, int radius)
{
    return GetRows(boardWidth, boardHeight, tileSide, radius, tileSide == TileSide::Top);
}

}
