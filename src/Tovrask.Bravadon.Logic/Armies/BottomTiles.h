#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Simulation/TileProvider/TileInfo.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct ChampionPositionData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{

// The army's own half of a board, while champions find their places on it.
class BottomTiles
{
public:
    explicit BottomTiles(const Simulation::BoardSpecification& board); // Empty.
    BottomTiles(const Simulation::BoardSpecification& board, const Data::ArmyData& army);

    // The nearest free tile, now taken. Null when there is none.
    Ref<Data::ChampionPositionData> Occupy(const std::string& championId, FixedPoint::FixVec2 position);
    // Near where the champion likes to stand.
    Ref<Data::ChampionPositionData> Occupy(const Config::ChampionCatalogEntry& champion);

private:
    const int width;
    const int height;
    std::vector<Simulation::TileInfo> tiles;
};

}
