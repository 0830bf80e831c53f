#include "Tovrask.Bravadon.Logic/Armies/ArmySizeAndPositionAdjuster.h"

#include "Tovrask.Bravadon.Config/Battles/BattleConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/BoardTileInfoFactory.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/ChampionTileProvider.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;
using namespace Simulation;

void ArmySizeAndPositionAdjuster::AdjustArmy(
    const BoardSpecification& board, ArmyData& army, size_t newSize, const Config::ChampionsCatalog& champions)
{
    std::vector<TileInfo> tiles =
        BoardTileInfoFactory::GetAllTilesFromSide(board.Width, board.Height, TileSide::Bottom);
    const auto findNearest = [&](FixVec2 position)
    { return ChampionTileProvider::GetAvailableTile(tiles, TileSide::Bottom, position); };

    if (army.Champions.size() > newSize)
        army.Champions.Resize(newSize);
    for (const auto& champion : army.Champions)
    {
        std::optional<TileInfo> tile;
        if (champion->Position->Y <= board.Height / 2)
            tile = findNearest({champion->Position->X, champion->Position->Y});
        else
            tile = findNearest(Config::GetPreferredPosition(
                Need(champions.GetEntry(champion->Id)).Specification(), board.Width, board.Height));
        if (!tile)
            throw NotSupportedException("The board has no place left for " + champion->Id + ".");

        ChampionTileProvider::OccupyTile(tiles, *tile, champion->Id);
        champion->Position = New<ChampionPositionData>(tile->BoardPositionX, tile->BoardPositionY);
    }
}
}
