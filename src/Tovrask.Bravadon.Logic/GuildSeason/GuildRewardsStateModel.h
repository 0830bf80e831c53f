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

// What the player's guild has reached and earned at the end of a week or a season.
class GuildRewardsStateModel
{
public:
    GuildRewardsStateModel(const UserContext& user, const ApplicationContext& application, const GuildsHandler& guilds)
        : user(user), application(application), guilds(guilds)
    {
    }

    std::vector<std::shared_ptr<Data::GridRewardPresent>> GridRewards; // of the last claim, all granted already

    // False if this week or season has been paid already: its screen comes again until the player claims.
    bool TryMarkAsGranted(const Data::GuildSeasonWeekIndexData& week, bool isSeason);
    void ClaimRewards(const List<Ref<BackendConfigs::RewardAmountConfig>>& rewards, IBanker& banker);

    static std::string GetTitle(int weekIndex, int weeksInSeason);
    static std::string GetSeasonEndTitle();

    // These throw for null.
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
