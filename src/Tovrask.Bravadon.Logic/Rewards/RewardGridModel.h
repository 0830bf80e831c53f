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

// The cards of one grid.
class RewardGridModel
{
public:
    RewardGridModel(
        const UserContext& user, const ApplicationContext& application, std::vector<Data::GridReward> rewards)
        : Rewards(std::move(rewards)), user(user), application(application)
    {
    }

    const std::vector<Data::GridReward> Rewards;

    // Only those among these cards: others may be waiting for a later screen.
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

// Grants and queues what it is asked to, and makes the cards.
RewardGridModel PrepareRewardGrid(
    const UserContext& user, ApplicationContext& application, const RewardGridStateModelArgs& args);

// Making one opens the chest, unless its rewards are given.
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
