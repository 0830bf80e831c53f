#include "Tovrask.Bravadon.BackendConfigs/Rewards/CoinReplacementAmountRow.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(CoinReplacementAmountRow, Record,
    FIELD(RarityId, "cR"),
    FIELD(Amount, "cs"))

}
