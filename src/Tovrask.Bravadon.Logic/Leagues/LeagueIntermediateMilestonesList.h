#pragma once

#include "Tovrask.Bravadon.BackendConfigs/Leagues/LeagueIntermediateMilestones.h"

namespace Tovrask::Bravadon::Data
{
struct LeagueIntermediateRewardData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class ApplicationConfigurations;
class BackendRewardProvider;

// The range of prestige points of each league, and the rewards within this range.
class LeagueIntermediateMilestonesList
{
public:
    using League = BackendConfigs::LeagueIntermediateMilestones;
    using Rewards = std::vector<Data::LeagueIntermediateRewardData>;

    explicit LeagueIntermediateMilestonesList(List<Ref<League>> leagues) : leagues(std::move(leagues)) {}
    explicit LeagueIntermediateMilestonesList(const ApplicationConfigurations& configurations);

    const List<Ref<League>>& GetAllMilestones() const { return leagues; }
    bool HasLeague(std::string_view leagueId) const;

    Rewards GetIntermediateRewardsById(std::string_view leagueId, const BackendRewardProvider& rewardProvider) const;
    Rewards GetAllIntermediateRewards(const BackendRewardProvider& rewardProvider) const;
    Rewards GetAllCharactersMilestones(const BackendRewardProvider& rewardProvider) const;
    Rewards GetAllUnlockablesById(std::string_view leagueId) const;
    Rewards GetAllUnlockables() const;

    // Also false if the milestone's league is not unlocked.
    bool IsMilestoneReached(
        int currentPrestigePoints, const List<std::string>& unlockedLeagues, std::string_view unlockableId) const;
    int FindPointsRequiredById(std::string_view unlockableId) const; // -1 if no league has it
    bool IsUnlockableEnabled(std::string_view unlockableId) const { return FindPointsRequiredById(unlockableId) >= 0; }

    // Returns the lowest and the highest number of points in the league.
    std::pair<int, int> GetLeaguePrestigeRange(std::string_view leagueId) const;
    // Returns the lowest number of points in the player's league, and the lowest number beyond this league.
    std::pair<int, int> GetCurrentProgressionRange(const Data::PlayerUserData& player) const;
    int GetPrestigePointsToUnlockLeague(std::string_view leagueId) const;
    int GetMaxPrestigePointsAmount() const;
    int GetArmySize(int64_t prestigePoints = INT64_MAX) const; // the largest army size for these points, or 0
    static int GetStartingArmySize() { return 3; }

private:
    const League& GetLeague(std::string_view leagueId) const;

    List<Ref<League>> leagues;
};

}
