#pragma once

#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

#include <optional>

// Finds places for the champions of an army on a list of tiles, and notes who stands where.
namespace Tovrask::Bravadon::Simulation::ChampionTileProvider
{

// The free tile of the side that is nearest to the position. Any column of a row beats the rows farther away.
std::optional<TileInfo> GetAvailableTile(
    const std::vector<TileInfo>& allTiles, TileSide tileSide, FixVec2 preferredPosition);
// Nothing happens when the list has no tile at that place.
void OccupyTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo, const std::string& occupyWithId);
void FreeTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo);

}
