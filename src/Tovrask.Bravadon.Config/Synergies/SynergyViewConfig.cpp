#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"

namespace Tovrask::Bravadon::Config
{

RECORD(SynergyViewConfig, Record,
    REQUIRED(nameKey),
    FIELD(tooltipDescriptionKey),
    FIELD(icon),
    FIELD(iconShine),
    FIELD(color),
    FIELD(boostStatsConfig))

}
