#include "Tovrask.Bravadon.Logic/Battles/TilesProvider.h"

#include "Tovrask.Bravadon.Simulation/Components/Actors.h"

namespace Tovrask::Bravadon::Logic::TilesProvider
{

using namespace Simulation;

std::vector<TileInfo> GetAllTiles(BoardComponent& board)
{
    std::vector<TileInfo> tiles;
    tiles.reserve(board.Tiles().size());
    for (int x = 0; x < board.Width; ++x)
        for (int y = 0; y < board.Height; ++y)
        {
            const ChampionComponent* champion = GetChampionAtTile(x, y, board);
            tiles.push_back({.ChampionId = champion ? champion->Id : "",
                .BoardPositionX = x,
                .BoardPositionY = y,
                .TileSide = board.GetTileSide(x, y)});
        }
    return tiles;
}

ChampionComponent* GetChampionAtTile(int tileX, int tileY, BoardComponent& board)
{
    const BoardTile* tile = board.GetTile(tileX, tileY);
    return tile ? tile->EntityInside.TryGetComponent<ChampionComponent>() : nullptr;
}

}
