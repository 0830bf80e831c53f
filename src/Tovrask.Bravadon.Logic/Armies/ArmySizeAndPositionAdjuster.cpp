#include "Tovrask.Bravadon.Logic/Armies/ArmySizeAndPositionAdjuster.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Simulation/Data/BattleParams.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

void ArmySizeAndPositionAdjuster::AdjustArmy(const Simulation::BoardSpecification& board, ArmyData& army,
    size_t newSize, const Config::ChampionsCatalog& champions)
{
    if (army.Champions.size() > newSize)
        army.Champions.Resize(newSize);

    BottomTiles tiles(board);
    for (const auto& champion : army.Champions)
    {
        const ChampionPositionData& oldTile = *champion->Position;
        const bool isNearLowerHalf = oldTile.Y <= board.Height / 2; // The lower half ends just below this row.
        const Ref<ChampionPositionData> newTile =
            isNearLowerHalf
                ? tiles.Occupy(champion->Id, {oldTile.X, oldTile.Y})    // the same tile or the nearest free one
                : tiles.Occupy(Need(champions.GetEntry(champion->Id))); // a tile that the champion prefers
        if (!newTile)
            throw NotSupportedException("The board has no place left for " + champion->Id + ".");

        champion->Position = newTile;
    }
}

}
