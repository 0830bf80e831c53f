#pragma once

#include "Tovrask.Bravadon.Data/RewardTrack/RewardTrackData.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardPresent.h"

namespace Tovrask::Bravadon::Config
{
struct RewardTrackStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class LeagueIntermediateMilestonesList;
class UserContext;

// Grants the reward, even if it is not reached.
std::shared_ptr<Data::GridRewardPresent> ClaimRewardTrackItem(
    Data::PlayerUserData& player, ApplicationContext& application, const Data::RewardTrackItemData& item);

// The rewards that can be reached today.
class RewardTrackStateModel
{
public:
    using Item = Ref<Data::RewardTrackItemData>;

    RewardTrackStateModel(const UserContext& user, ApplicationContext& application,
        const Config::RewardTrackStateConfig& config, std::optional<int> rewardAmount);

    // Must be called once, before the members below are used. Gives the tournament's points to the player, and grants
    // all rewards that these points reach. A missing track is always generated.
    void GrantPointsAndRewards(bool generatesNewTrack);

    const std::optional<int> RewardAmount; // the points of the tournament, or null if the player only opens the screen
    int PreviousRewardTrackPoints = 0;
    int PreviousLeaguePoints = 0;
    std::vector<Item> NewlyClaimedRewards;                          // currencies, then cards, then chests
    std::vector<std::shared_ptr<Data::GridRewardPresent>> Presents; // one for each reward that could be given

    const List<Item>& RewardData() const;
    int RewardTrackPoints() const;
    int LeaguePoints() const;
    int LeaguePointMaximum() const; // League points do not grow beyond this.
    int TrackPointMaximum() const;
    bool IsInitialTutorialDone() const;

    void TrySetTournamentFinishStep(); // Saves the player, so that nothing is given twice after a restart.
    bool ShouldShowLeaguesMap() const; // true if the points unlock a league, or a reward between two leagues

private:
    Data::PlayerUserData& Player() const;
    bool HasReachedNewLeague(const LeagueIntermediateMilestonesList& milestones) const;
    bool HasReachedNewLeagueReward(const LeagueIntermediateMilestonesList& milestones) const;
    void SetRewardData();
    Item ReplaceUselessCards(const Item& item) const;
    void ClaimRewards();
    void ReportOpenedChests() const;

    const UserContext& user;
    ApplicationContext& application;
    const Config::RewardTrackStateConfig& config;
};

}
