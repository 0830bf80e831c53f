#include "Tovrask.Store/StorePacks.h"

namespace Tovrask::Store
{
RECORD(BackendRewardData, Record,
    FIELD(Type, "t"),
    FIELD(Value, "v"),
    FIELD(Amount, "a"))

RECORD(InAppPurchaseData, Record,
    FIELD(IapId, "iId"),
    FIELD(Items, "i"),
    FIELD(CustomData, "cD"))
}
