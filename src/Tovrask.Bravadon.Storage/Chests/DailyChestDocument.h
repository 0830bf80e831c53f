#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Storage
{

struct DailyChestDocument : Record
{
    bool ShouldShowOnCooldown = false;
    bool CanCollect = false;
    bool WasNotificationShown = false;
    std::optional<DateTime> NextBattleChestResetTime;
    RECORD_TYPE
};

}
