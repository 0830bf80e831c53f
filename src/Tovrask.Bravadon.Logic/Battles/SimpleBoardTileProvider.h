#pragma once

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::Bravadon::Logic
{

// The board of a battle that has not begun, with the champions of an army that is still being set up.
class SimpleBoardTileProvider : public Simulation::IBoardTileProvider
{
public:
    SimpleBoardTileProvider(Simulation::BoardComponent& board, Ref<Data::ArmyData> army)
        : board(board), army(std::move(army))
    {
    }

    std::vector<Simulation::TileInfo> GetAllTiles() const override;

private:
    Simulation::BoardComponent& board;
    const Ref<Data::ArmyData> army;
};

}
