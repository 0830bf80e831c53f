#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(DailyChestData, Record,
    FIELD(ShouldShowOnCooldown),
    FIELD(CanCollect),
    FIELD(WasNotificationShown),
    FIELD(NextBattleChestResetTime))

}
