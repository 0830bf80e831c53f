#include "Tovrask.Bravadon.Config/Tournaments/TournamentModifierViewConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(TournamentModifierViewConfig, Record,
    FIELD(uiViewPrefab),
    FIELD(popupCellPrefab),
    FIELD(icon),
    FIELD(tooltipText),
    FIELD(hasDynamicParamOnTooltip),
    FIELD(tooltipTextParams),
    FIELD(descriptionText),
    FIELD(hasDynamicParamOnDescription),
    FIELD(descriptionTextParams),
    FIELD(bonusStatsMainText),
    FIELD(mainTextIcon),
    FIELD(tagPrefix),
    FIELD(classTargetTooltipText),
    FIELD(originTargetTooltipText))

}
