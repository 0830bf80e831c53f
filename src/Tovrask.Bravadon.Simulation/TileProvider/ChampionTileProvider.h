#pragma once

#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

#include <optional>

namespace Tovrask::Bravadon::Simulation
{
struct ChampionSpecification;
}

// Finds places for the champions of an army on a list of tiles, and notes who stands where.
namespace Tovrask::Bravadon::Simulation::ChampionTileProvider
{

// Where a champion likes to stand on a board of this size.
FixVec2 GetPreferredPosition(const ChampionSpecification& champion, int boardWidth, int boardHeight);
// The free tile of the side that is nearest to the position. Any column of a row beats the rows farther away.
std::optional<TileInfo> GetAvailableTile(
    const std::vector<TileInfo>& allTiles, TileSide tileSide, FixVec2 preferredPosition);
// Nothing happens when the list has no tile at that place.
void OccupyTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo, const std::string& occupyWithId);
void FreeTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo);

}
