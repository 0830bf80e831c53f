#pragma once

#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

// Reads which champions stand on the board of a battle.
namespace Tovrask::Bravadon::Logic::TilesProvider
{

std::vector<Simulation::TileInfo> GetAllTiles(Simulation::BoardComponent& board); // Column by column.

// Null when the tile is empty.
Simulation::ChampionComponent* GetChampionAtTile(int tileX, int tileY, Simulation::BoardComponent& board);

}
