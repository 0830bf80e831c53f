#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonLeaderboardsStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildRewards.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Logic
{

std::vector<GuildRewardBand> GetRewardBands(
    const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers, int numberOfGuilds)
{
    std::vector<GuildRewardBand> bands;
    int first = 0;
    for (const auto& tier : tiers)
    {
        const int end = std::clamp(tier->LastEligiblePosition, first, numberOfGuilds);
        bands.push_back({.Tier = tier.Get(), .FirstIndex = first, .EndIndex = end});
        first = end;
        if (end == numberOfGuilds)
            break;
    }
    if (!bands.empty())
        bands.back().EndIndex = numberOfGuilds;
    return bands;
}

const Networking::GuildInfoBase* GuildSeasonLeaderboardsStateModel::UserGuildInfo() const
{
    return guilds.GetGuild() ? guilds.GetGuild()->BaseInfo.Get() : nullptr;
}

int GuildSeasonLeaderboardsStateModel::GetUserGuildLeaderboardIndex() const
{
    const auto leaderboard = season.GetGuildsLeaderboard(/*isSeason=*/true);
    return leaderboard ? std::max(leaderboard->ComputePlace(UserGuildInfo()) - 1, -1) : -1;
}

bool GuildSeasonLeaderboardsStateModel::HasEnoughGuilds() const
{
    const auto leaderboard = season.GetGuildsLeaderboard(/*isSeason=*/true);
    return leaderboard && leaderboard->LeaderboardSize() >= guildsRequired;
}

bool GuildSeasonLeaderboardsStateModel::IsUserGuildOnLeaderboard() const
{
    return UserGuildInfo() && HasEnoughGuilds() &&
           (GetUserGuildLeaderboardIndex() >= 0 || UserGuildInfo()->SeasonCrowns > 0);
}

const List<Ref<BackendConfigs::TierPositionRewardConfig>>& GuildSeasonLeaderboardsStateModel::GetRewardTiers() const
{
    const auto week = season.GetCurrentWeekInfo();
    const int seasonIndex = week ? week->WeekIndex->Season : 0; // Without a current week, the first season counts.
    return GetRewardsForSeasonWeekIndex(season.RewardsConfig().SeasonPositionRewards, seasonIndex).PositionRewards;
}

}
