#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct GuildsRaidsBackendConfig : Record
{
    int RaidWeekIndex = 0;
    std::optional<DateTime> StartDate; // if null, the raids have already started
    std::optional<DateTime> EndDate;   // null if the raids have no end
    int ScoutPrice = 0;
    int ArmySize = 0;
    int NemesisPercentageBonus = 0;
    RECORD_TYPE
};

}
