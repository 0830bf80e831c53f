#pragma once

#include "Base/Event.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"

#include <deque>
#include <span>

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
struct LeagueCatalogEntry;
struct LeaguesMapStateConfig;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;
struct ApplicationContext;

// Returns the position of `amount` points on a league's path, from 0 to 1. Points are spread evenly between two
// milestones. The position is never on a milestone.
float GetNormalizedLinearValueByProgressionRewards(
    int amount, int min, int max, std::span<const Data::LeagueIntermediateRewardData> rewards, float radius);

class LeaguesMapStateModel
{
public:
    using League = Config::LeagueCatalogEntry;
    using Reward = Data::LeagueIntermediateRewardData;

    LeaguesMapStateModel(
        ApplicationContext& application, const UserContext& user, const Config::LeaguesMapStateConfig& config);

    int ProgressionAmountObtained = 0; // new points for which the hero has not moved on the map yet
    bool QueuedLeagueUnlock = false;
    bool QueuedLeagueCollectionState = false;
    Event<const Config::ChestCatalogEntry&, const Reward&> OnChestReward; // The receiver marks the reward as obtained.
    Event<Reward> OnCurrencyRewardClaimed;

    const League& ActiveLeague() const;
    const League* NextLeague(const League& league) const; // null after the last league
    int ProgressionAmount() const;
    int PreviousProgressionAmount() const { return ProgressionAmount() - ProgressionAmountObtained; }
    int MaxProgressionAmount() const { return milestones.GetMaxPrestigePointsAmount() + 1; }
    int GetAmountToUnlockLeague(const League& league) const;
    bool IsLeagueUnlocked(const std::string& leagueId) const;

    float GetNormalizedProgressionByLeague(const League& league, int amount) const;
    float EnsureMinimalTravelDistanceForAnimation(float startPoint, float endPoint) const; // Returns the new start.
    bool ShouldShowHeroIconByLeague(const League& league) const;
    bool ShouldHideHeroIconOnEndByLeague(const League& league) const;

    bool CanUnlockNextLeague() const;
    void SwitchActiveLeagueToNext();
    void SendPlayerUserDataToBackend() const;

    const std::vector<Reward>& AllIntermediateRewards() const { return rewards; }
    std::vector<Reward> GetIntermediateRewardsById(std::string_view leagueId) const;
    const Reward* GetFirstLockedIntermediateReward() const; // null if there is none
    bool IsIntermediateRewardObtained(const Reward& reward) const;
    bool IsMilestoneAlreadyUnlocked(const std::string& milestoneId) const;
    bool TryGiveReward(const Reward& reward);
    void SetUnlockableAsObtained(const Reward& reward);
    void CheckForUnobtainedUnlockablesAndAddThem();

    // The queue of cards that the hero has passed on the map, but that the screen has not presented yet.
    void QueueRewardToUnlock(const Reward& reward) { queuedRewardToShowUnlock.push_back(reward); }
    bool CanUnlockNextCardUnlock() const { return !queuedRewardToShowUnlock.empty(); }
    Reward PopQueuedRewardToUnlock();

private:
    Data::PlayerUserData& Player() const;
    int GetAmountToLeaveLeague(const League& league) const;

    ApplicationContext& application;
    const UserContext& user;
    const Config::LeaguesMapStateConfig& config;
    const LeagueIntermediateMilestonesList milestones;
    const std::vector<Reward> rewards;
    std::deque<Reward> queuedRewardToShowUnlock;
};

}
