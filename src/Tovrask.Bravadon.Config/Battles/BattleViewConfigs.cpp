#include "Tovrask.Bravadon.Config/Battles/BattleViewConfigs.h"

namespace Tovrask::Bravadon::Config
{

RECORD(ArenaViewConfig, Record,
    FIELD(arenaWorldViewPrefabRef),
    FIELD(arenaRankedParticles))

RECORD(BoardViewConfig, Record,
    FIELD(boardWorldViewPrefabRef))

RECORD(TileModifierUnitViewConfig, Record,
    FIELD(tileModifierUnitWorldViewRef))

}
