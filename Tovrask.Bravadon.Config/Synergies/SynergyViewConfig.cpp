#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SynergyViewConfig, Record,
    FIELD(nameKey),
    FIELD(tooltipDescriptionKey),
    FIELD(icon),
    FIELD(iconShine),
    FIELD(color),
    FIELD(boostStatsConfig))

}
