#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(TierViewConfig, Record,
    FIELD(iconBorderTopMiddle),
    FIELD(iconBorderTopCorner),
    FIELD(iconBorderBottomMiddle),
    FIELD(glowColor),
    FIELD(backgroundTierColor))

RECORD(RankViewConfig, Record,
    FIELD(iconRankWithOutline),
    FIELD(rankIconScaleMultiplier),
    FIELD(tierChangeSfx),
    FIELD(tierViewConfig))

}
