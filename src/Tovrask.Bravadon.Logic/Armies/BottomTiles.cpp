#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Simulation;
using Data::ChampionPositionData;

BottomTiles::BottomTiles(const BoardSpecification& board)
    : width(board.Width),
      height(board.Height),
      tiles(BoardTileInfoFactory::GetAllTilesFromSide(width, height, TileSide::Bottom))
{
}

BottomTiles::BottomTiles(const BoardSpecification& board, const Data::ArmyData& army) : BottomTiles(board)
{
    for (const auto& champion : army.Champions)
        ChampionTileProvider::OccupyTile(
            tiles, {.BoardPositionX = champion->Position->X, .BoardPositionY = champion->Position->Y}, champion->Id);
}

Ref<ChampionPositionData> BottomTiles::Occupy(const std::string& championId, FixVec2 position)
{
    const std::optional<TileInfo> tile = ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, position);
    if (!tile)
        return nullptr;

    ChampionTileProvider::OccupyTile(tiles, *tile, championId);
    return New<ChampionPositionData>(tile->BoardPositionX, tile->BoardPositionY);
}

Ref<ChampionPositionData> BottomTiles::Occupy(const Config::ChampionCatalogEntry& champion)
{
    return Occupy(champion.id, ChampionTileProvider::GetPreferredPosition(champion.Specification(), width, height));
}

}
