#pragma once

#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

#include <optional>

namespace Tovrask::Bravadon::Simulation
{
struct ChampionSpecification;
}

// Finds places for an army's champions on a list of tiles, and stores which champion stands on which tile.
namespace Tovrask::Bravadon::Simulation::ChampionTileProvider
{

// Returns the position that the champion prefers on a board of this size.
FixVec2 GetPreferredPosition(const ChampionSpecification& champion, int boardWidth, int boardHeight);
// Returns the side's free tile that is nearest to the position, or null. A tile in a nearer row always comes first,
// whatever its column.
std::optional<TileInfo> GetAvailableTile(
    const std::vector<TileInfo>& allTiles, TileSide tileSide, FixVec2 preferredPosition);
// These two functions do nothing if the list has no tile at that position.
void OccupyTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo, const std::string& occupyWithId);
void FreeTile(std::vector<TileInfo>& allTiles, const TileInfo& tileInfo);

}
