#pragma once

#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

// Functions that return the tiles of an empty board, column by column.
namespace Tovrask::Bravadon::Simulation::BoardTileInfoFactory
{

// The tiles of the lower side come first.
std::vector<TileInfo> GetAllTiles(int boardWidth, int boardHeight);
std::vector<TileInfo> GetAllTilesFromSide(int boardWidth, int boardHeight, TileSide tileSide);
// `radius` is the number of rows. Front tiles are next to the middle of the board, back tiles next to the side's own
// edge.
std::vector<TileInfo> GetFrontTiles(int boardWidth, int boardHeight, TileSide tileSide, int radius);
std::vector<TileInfo> GetBackTiles(int boardWidth, int boardHeight, TileSide tileSide, int radius);

}
