#pragma once

#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"

namespace Tovrask::Bravadon::Logic
{

// The rewards that news pages can grant.
class NewsRewardsList
{
public:
    explicit NewsRewardsList(List<Ref<BackendConfigs::NewsRewardsConfig>> newsRewards)
        : newsRewards(std::move(newsRewards))
    {
    }

    // Returns the rewards of all entries with this id.
    List<Ref<BackendConfigs::NewsRewardConfig>> GetRewardsById(std::string_view id) const;

private:
    List<Ref<BackendConfigs::NewsRewardsConfig>> newsRewards;
};

}
