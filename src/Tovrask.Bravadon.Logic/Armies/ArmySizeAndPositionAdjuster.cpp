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
        // Champions keep their tile, or get a free tile nearby. The row `Height / 2` is the first row above the lower
        // half, so a tile nearby can still be found. Champions from higher rows get a tile that they prefer.
        const ChampionPositionData& position = *champion->Position;
        const Ref<ChampionPositionData> place = position.Y <= board.Height / 2
                                                    ? tiles.Occupy(champion->Id, {position.X, position.Y})
                                                    : tiles.Occupy(Need(champions.GetEntry(champion->Id)));
        if (!place)
            throw NotSupportedException("The board has no place left for " + champion->Id + ".");

        champion->Position = place;
    }
}

}
