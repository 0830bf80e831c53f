#include "Tovrask.Bravadon.Data/Rewards/ObtainedRewardData.h"

namespace Tovrask::Bravadon::Data
{

RECORD(ObtainedRewardData, Record,
    FIELD(Id),
    FIELD(Type),
    FIELD(Amount),
    FIELD(Obtained),
    FIELD(Tier))

}
