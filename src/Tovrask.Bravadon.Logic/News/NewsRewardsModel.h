#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// What news pages give, once to each player.
class NewsRewardsModel
{
public:
    NewsRewardsModel(const UserContext& user, const ApplicationContext& application)
        : user(user), application(application)
    {
    }

    bool WasRewardCollected(const std::string& rewardId) const;

    // Chests last, still closed. Empty once it is collected.
    std::vector<std::shared_ptr<Data::GridRewardPresent>> GetGridRewards(const std::string& rewardId) const;

    void CollectReward(const std::string& rewardId); // Ignores an unknown id: its table may still come.

private:
    const UserContext& user;
    const ApplicationContext& application;
};

}
