#include "Tovrask.Bravadon.Config/Shop/CouponCodes.h"

#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::Config
{

RECORD(CouponCodes, Record, FIELD(rewards))

}
