#include "Tovrask.Bravadon.Logic/News/NewsRewardsList.h"

namespace Tovrask::Bravadon::Logic
{

List<Ref<BackendConfigs::NewsRewardConfig>> NewsRewardsList::GetRewardsById(std::string_view id) const
{
    auto rewards = List<Ref<BackendConfigs::NewsRewardConfig>>::New();
    for (const auto& entry : newsRewards)
        if (entry->RewardId == id)
            rewards.AddRange(entry->RewardsConfigs);
    return rewards;
}

}
