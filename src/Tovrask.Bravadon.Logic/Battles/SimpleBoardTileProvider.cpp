#include "Tovrask.Bravadon.Logic/Battles/SimpleBoardTileProvider.h"

#include "Tovrask.Bravadon.Logic/Battles/TilesProvider.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

namespace Tovrask::Bravadon::Logic
{

std::vector<Simulation::TileInfo> SimpleBoardTileProvider::GetAllTiles() const
{
    std::vector<Simulation::TileInfo> tiles = TilesProvider::GetAllTiles(board);
    for (const auto& champion : army->Champions)
        Simulation::ChampionTileProvider::OccupyTile(
            tiles, {.BoardPositionX = champion->Position->X, .BoardPositionY = champion->Position->Y}, champion->Id);
    return tiles;
}

}
