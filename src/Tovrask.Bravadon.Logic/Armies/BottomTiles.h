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

// The army's own half of a board. Finds free tiles for its champions.
class BottomTiles
{
public:
    explicit BottomTiles(const Simulation::BoardSpecification& board); // At first, all tiles are free.
    BottomTiles(const Simulation::BoardSpecification& board, const Data::ArmyData& army);

    // Occupies the nearest free tile and returns it, or null if there is none.
    Ref<Data::ChampionPositionData> Occupy(const std::string& championId, FixedPoint::FixVec2 position);
    // Occupies a free tile near the position that the champion prefers.
    Ref<Data::ChampionPositionData> Occupy(const Config::ChampionCatalogEntry& champion);

private:
    const int width;
    const int height;
    std::vector<Simulation::TileInfo> tiles;
};

}
