#include "Tovrask.Bravadon.Logic/Rewards/RewardAmount.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"

namespace Tovrask::Bravadon::Logic
{

// Draws a new amount each time, unless the amount is fixed.
int GetAmount(const BackendConfigs::RewardAmountConfig& reward)
{
    if (reward.MaxAmount < 1) // Without a maximum, the amount is fixed.
        return reward.MinAmount;
    if (reward.MaxAmount < reward.MinAmount)
        throw ArgumentException(
            Format("If max amount is higher than 0 it should never be lower than min. Max = {0}, Min = {1}",
                reward.MaxAmount, reward.MinAmount));

    return Random::Range(reward.MinAmount, reward.MaxAmount + 1);
}

}
