#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct RewardAmountConfig;
}

namespace Tovrask::Bravadon::Data
{
struct GridRewardPresent;
struct GuildSeasonWeekIndexData;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildInfoBase;
struct GuildsLeaderboard;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class GuildsHandler;
class IBanker;
class UserContext;

// The result and the rewards of the player's guild at the end of a week or season.
class GuildRewardsStateModel
{
public:
    GuildRewardsStateModel(const UserContext& user, const ApplicationContext& application, const GuildsHandler& guilds)
        : user(user), application(application), guilds(guilds)
    {
    }

    std::vector<std::shared_ptr<Data::GridRewardPresent>> GridRewards; // from the last claim; they are already granted

    // Returns false if the rewards of this week or season have already been granted. If the player does not tap the
    // claim button, the screen opens again later, but the rewards must not be granted again.
    bool TryMarkAsGranted(const Data::GuildSeasonWeekIndexData& week, bool isSeason);
    void ClaimRewards(const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards, IBanker& banker);

    static std::string GetTitle(int weekIndex, int weeksInSeason);
    static std::string GetSeasonEndTitle();

    // These functions throw if the leaderboard is null.
    std::string GetStanding(const Networking::GuildsLeaderboard* leaderboard) const;
    std::string GetSeasonCrownsScore(const Networking::GuildsLeaderboard* leaderboard) const;
    std::string GetWeeklySplitCrownsScore(const Networking::GuildsLeaderboard* leaderboard) const;

private:
    void ClaimReward(const BackendConfigs::RewardAmountConfig& reward, IBanker& banker);
    const Networking::GuildInfoBase* OwnGuild() const;

    const UserContext& user;
    const ApplicationContext& application;
    const GuildsHandler& guilds;
};

}
