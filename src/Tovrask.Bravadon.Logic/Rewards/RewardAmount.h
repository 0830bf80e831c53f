#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct RewardAmountConfig;
}

namespace Tovrask::Bravadon::Logic
{

int GetAmount(const BackendConfigs::RewardAmountConfig& reward); // Drawn anew each time, unless it is fixed.

}
