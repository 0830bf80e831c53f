#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct RewardAmountConfig;
}

namespace Tovrask::Bravadon::Logic
{

int GetAmount(const BackendConfigs::RewardAmountConfig& reward); // Draws a new amount each time, unless it is fixed.

}
