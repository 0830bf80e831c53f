#pragma once

#include "Tovrask.Bravadon.BackendConfigs/News/NewsConfigEntry.h"

namespace Tovrask::Bravadon::Logic
{

// What news pages may grant.
class NewsRewardsList
{
public:
    explicit NewsRewardsList(List<Ref<BackendConfigs::NewsRewardsConfig>> newsRewards)
        : newsRewards(std::move(newsRewards))
    {
    }

    // Of all entries with this id.
    List<Ref<BackendConfigs::NewsRewardConfig>> GetRewardsById(std::string_view id) const;

private:
    List<Ref<BackendConfigs::NewsRewardsConfig>> newsRewards;
};

}
