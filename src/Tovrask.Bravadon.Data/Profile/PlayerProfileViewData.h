#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildCellViewData.h"

#include <string>
#include <vector>

namespace Tovrask::Bravadon::Config
{
struct RankViewConfig;
}

namespace Tovrask::Bravadon::Data
{

struct PlayerProfileHeaderViewData
{
    bool IsFriendsProfile = false; // true for all other players, not only for friends
    std::string SocialIdText;
    int TrophyCount = 0;

    // These values are only shown on the player's own profile.
    int SoftCurrency = 0;
    int PremiumCurrency = 0;
    int PrestigePoints = 0;
    int CurrentLeagueUnlockThreshold = 0;
    int NextLeagueUnlockThreshold = 0;
};

struct PlayerProfileGuildsInfoViewData
{
    std::string GuildName; // with markup
    std::string GuildId;   // with markup
    GuildCrestUiViewData CrestUiViewData;
};

// The champion, hero or artifact that the player used most. Icon is empty if there is no such item.
struct MostUsedItemViewData
{
    AssetReference Icon;
    std::string Name;
    Host::Color RarityColor;
};

struct MostUsedViewData
{
    MostUsedItemViewData Champion;
    MostUsedItemViewData Hero;
    MostUsedItemViewData Artifact;
};

// A ranked season.
struct PlayerProfileRankEntryViewData
{
    const Config::RankViewConfig* Rank = nullptr; // null if the rank is missing or unknown
    std::string SeasonName;
    std::string RankLocalizedName;
    std::string MythicLeaderboardPosition; // Empty without a place on the global leaderboard.
};

}
