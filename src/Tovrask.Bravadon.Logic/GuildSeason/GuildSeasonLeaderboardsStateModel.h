#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TierPositionRewardConfig;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildInfoBase;
}

namespace Tovrask::Bravadon::Logic
{

class GuildsHandler;
class GuildsSeasonHandler;

// Neighbouring guilds on the leaderboard that get the same rewards. `EndIndex` is the index after the last guild.
struct GuildRewardBand
{
    const BackendConfigs::TierPositionRewardConfig* Tier;
    int FirstIndex;
    int EndIndex;
};

// Returns a band for each tier, up to the tier of the last guild. Guilds behind all tiers belong to the last tier.
std::vector<GuildRewardBand> GetRewardBands(
    const List<Ref<BackendConfigs::TierPositionRewardConfig>>& tiers, int numberOfGuilds);

// The leaderboard of the season, and the position of the player's guild.
class GuildSeasonLeaderboardsStateModel
{
public:
    GuildSeasonLeaderboardsStateModel(
        const GuildsHandler& guilds, const GuildsSeasonHandler& season, int guildsRequired)
        : guilds(guilds), season(season), guildsRequired(guildsRequired)
    {
    }

    const Networking::GuildInfoBase* UserGuildInfo() const; // Null without a guild.
    int GetUserGuildLeaderboardIndex() const;               // -1: not listed.
    bool HasEnoughGuilds() const;
    bool IsUserGuildOnLeaderboard() const; // also true if the guild has crowns, but too few to be listed
    const List<Ref<BackendConfigs::TierPositionRewardConfig>>& GetRewardTiers() const;

private:
    const GuildsHandler& guilds;
    const GuildsSeasonHandler& season;
    const int guildsRequired;
};

}
