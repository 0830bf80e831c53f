#pragma once

#include "Tovrask.Bravadon.Simulation/Forward.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Simulation
{

// A tile of a board, and the champion that stands there.
struct TileInfo
{
    std::string ChampionId; // empty if nobody stands there
    int32_t BoardPositionX = 0;
    int32_t BoardPositionY = 0;
    Simulation::TileSide TileSide = Simulation::TileSide::Bottom;

    bool IsEmpty() const { return ChampionId.empty(); }
};

class IBoardTileProvider
{
public:
    virtual ~IBoardTileProvider() = default;
    virtual std::vector<TileInfo> GetAllTiles() const = 0;
};

}
