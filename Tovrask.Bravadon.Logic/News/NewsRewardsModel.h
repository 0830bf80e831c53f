#pragma once

#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// What news pages give, once to each player. The reward grid grants the presents when it shows them.
class NewsRewardsModel
{
public:
    NewsRewardsModel(Data::PlayerUserData& player, const ApplicationContext& application)
        : player(player), application(application)
    {
    }

    bool WasRewardCollected(const std::string& rewardId) const;

    // Chests last, still closed. Empty once it is collected.
    std::vector<std::shared_ptr<Data::GridRewardPresent>> GetGridRewards(const std::string& rewardId) const;

    void CollectReward(const std::string& rewardId); // Not one that the tables lack: its table may still come.

private:
    Data::PlayerUserData& player;
    const ApplicationContext& application;
};
}
