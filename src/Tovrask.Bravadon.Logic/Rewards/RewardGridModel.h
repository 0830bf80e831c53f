#pragma once

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Rewards/RoundReward.h"

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
enum class RewardSource;
struct ObtainedRewardData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// The rewards that one grid shows.
class RewardGridModel
{
public:
    RewardGridModel(
        const UserContext& user, const ApplicationContext& application, std::vector<Data::GridReward> rewards)
        : Rewards(std::move(rewards)), user(user), application(application)
    {
    }

    const std::vector<Data::GridReward> Rewards;

    // The new champions whose cards are in this grid. More new champions may wait for a later screen.
    std::vector<const Config::ChampionCatalogEntry*> GetNewChampions() const;
    void ForgetNewChampions() const;

private:
    const UserContext& user;
    const ApplicationContext& application;
};

struct RewardGridStateModelArgs
{
    List<Ref<Data::CurrencyData>> Rewards;
    bool HaveRewardsBeenClaimed = false;
    bool ShouldClaimRewards = false;
    bool EnqueueHubRewards = false;
};

// Returns the grid of the rewards. Depending on the arguments, also claims the rewards and queues them for the hub.
RewardGridModel PrepareRewardGrid(
    const UserContext& user, ApplicationContext& application, const RewardGridStateModelArgs& args);

// The constructor opens the chest, unless the chest's rewards are passed to it.
class ChestStateModel
{
public:
    ChestStateModel(const UserContext& user, ApplicationContext& application, const Config::ChestCatalogEntry& chest,
        const std::optional<std::vector<Data::GridReward>>& rewards, Data::RewardSource source);

    const Logic::RewardGridModel RewardGridModel;

    List<Ref<Data::ObtainedRewardData>> ObtainedRewards() const;
    int TotalNumberOfChestsOpened() const;
    bool IsInitialTutorialDone() const;

private:
    const UserContext& user;
};

}
