#include "Tovrask.Bravadon.Storage/Chests/DailyChestDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(DailyChestDocument, Record,
    FIELD(ShouldShowOnCooldown, "sSOC"),
    FIELD(CanCollect, "cC"),
    FIELD(WasNotificationShown, "wNS"),
    FIELD(NextBattleChestResetTime, "nBRT"))

}
