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
class UserContext;

// Grants it, whether or not it is reached.
std::shared_ptr<Data::GridRewardPresent> ClaimRewardTrackItem(
    Data::PlayerUserData& player, ApplicationContext& application, const Data::RewardTrackItemData& item);

// The day's ladder of rewards. Making one pays the amount, and grants every reward that it reaches.
class RewardTrackStateModel
{
public:
    using Item = Ref<Data::RewardTrackItemData>;

    RewardTrackStateModel(const UserContext& user, ApplicationContext& application,
        const Config::RewardTrackStateConfig& config, std::optional<int> rewardAmount, bool generatesTrack);

    const std::optional<int> RewardAmount;
    int PreviousRewardTrackPoints = 0;
    int PreviousLeaguePoints = 0;
    std::vector<Item> NewlyClaimedRewards;                          // currencies, then cards, then chests
    std::vector<std::shared_ptr<Data::GridRewardPresent>> Presents; // one for each that could be given

    const List<Item>& RewardData() const;
    int RewardTrackPoints() const;
    int LeaguePoints() const;
    int LeaguePointMaximum() const; // From there on they no longer grow.
    int TrackPointMaximum() const;
    bool IsInitialTutorialDone() const;

    void TrySetTournamentFinishStep(); // Saves the player: after a restart nothing is paid again.
    bool ShouldShowLeaguesMap() const; // The amount has reached a league, or a reward on the way to one.

private:
    Data::PlayerUserData& Player() const;
    void SetRewardData();
    Item ReplaceUselessCards(const Item& item) const;
    void ClaimRewards();

    const UserContext& user;
    ApplicationContext& application;
    const Config::RewardTrackStateConfig& config;
};

}
