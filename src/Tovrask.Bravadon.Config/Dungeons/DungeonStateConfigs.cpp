#include "Tovrask.Bravadon.Config/Dungeons/DungeonStateConfigs.h"

#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"

namespace Tovrask::Bravadon::Config
{

RECORD(DungeonIslandPopupViewConfig, Record,
    FIELD(battlePopupVfx),
    FIELD(gradientColor),
    FIELD(backgroundColor),
    FIELD(positionOffset),
    FIELD(scaleMultiplier))
RECORD(DungeonBattlePopupStateConfig, StateConfig,
    FIELD(titleLocaleKey),
    FIELD(dragonWorldViewPrefab),
    FIELD(modifierInfoTooltipUiView))

RECORD(DungeonStateConfig, StateConfig,
    FIELD(artifactTooltipPrefab),
    FIELD(viewConfig))

}
