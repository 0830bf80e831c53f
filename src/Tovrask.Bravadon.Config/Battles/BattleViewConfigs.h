#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Bravadon::Config
{

// The views of the arena around a board.
struct ArenaViewConfig : Record
{
    AssetReference arenaWorldViewPrefabRef;
    AssetReference arenaRankedParticles;
    RECORD_TYPE
};

struct BoardViewConfig : Record
{
    AssetReference boardWorldViewPrefabRef;
    RECORD_TYPE
};

// The view of a hazard on the board.
struct TileModifierUnitViewConfig : Record
{
    AssetReference tileModifierUnitWorldViewRef;
    RECORD_TYPE
};

}
