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
    bool IsFriendsProfile = false; // anybody else's
    std::string SocialIdText;
    int TrophyCount = 0;

    // On the own profile.
    int SoftCurrency = 0;
    int PremiumCurrency = 0;
    int PrestigePoints = 0;
    int CurrentLeagueUnlockThreshold = 0;
    int NextLeagueUnlockThreshold = 0;
};

struct PlayerProfileGuildsInfoViewData
{
    std::string GuildName; // marked up
    std::string GuildId;   // marked up
    GuildCrestUiViewData CrestUiViewData;
};

// A favourite. Without a picture there is none.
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
    const Config::RankViewConfig* Rank = nullptr; // Null for one that this version does not know.
    std::string SeasonName;
    std::string RankLocalizedName;
    std::string MythicLeaderboardPosition; // Empty without a place on the global leaderboard.
};

}
