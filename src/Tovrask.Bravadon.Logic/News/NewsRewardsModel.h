#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// The rewards that news pages give, once to each player.
class NewsRewardsModel
{
public:
    NewsRewardsModel(const UserContext& user, const ApplicationContext& application)
        : user(user), application(application)
    {
    }

    bool WasRewardCollected(const std::string& rewardId) const;

    // Returns the rewards, with the chests last. The chests are still closed. The list is empty if the reward was
    // already collected.
    std::vector<std::shared_ptr<Data::GridRewardPresent>> GetGridRewards(const std::string& rewardId) const;

    // If the backend's table does not contain the reward yet, this does not mark it as collected. The table may still
    // arrive.
    void CollectReward(const std::string& rewardId);

private:
    const UserContext& user;
    const ApplicationContext& application;
};

}
