#pragma once

#include "Base/Event.h"
#include "Host/Scene/Geometry.h"

namespace Tovrask::Bravadon::Data
{
struct PlacedChampionData;
}

namespace Tovrask::Bravadon::Logic
{
class ChampionPositionerModel;
}

namespace Tovrask::Bravadon::Simulation
{
class IBoardTileProvider;
struct TileInfo;
}

namespace Tovrask::Bravadon::Views
{
class BoardWorldView;
enum class TileColorType;
}

namespace Tovrask::Bravadon::Controllers
{

// Colours the tiles while the player places champions. The colours show which champions may not fight, how far the
// dragged champion can attack, and where it may stand.
class TileLimitAndRangeHighlighter
{
public:
    TileLimitAndRangeHighlighter(Views::BoardWorldView& boardView, const Simulation::IBoardTileProvider& tiles,
        const Logic::ChampionPositionerModel& model);

    void Update(); // marks only the tiles of champions that may not fight
    void HighlightTileAtScreenPosition(Host::Vector2 screenPosition, const Data::PlacedChampionData& draggedChampion);

    Views::TileColorType GetTileColor(const Simulation::TileInfo& tile) const;
    void SetAllTileColor(Views::TileColorType color);

private:
    void MarkOpponentSideAsForbidden();

    Views::BoardWorldView& boardView;
    const Simulation::IBoardTileProvider& tiles;
    const Logic::ChampionPositionerModel& model;
    Subscription championNumberSubscription;
};

}
