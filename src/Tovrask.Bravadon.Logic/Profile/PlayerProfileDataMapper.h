#pragma once

#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildPlayerMembershipInfo;
}

namespace Tovrask::Bravadon::Logic
{

struct PlayerProfilePlacedChampionData
{
    std::string Id;
    int Level = 0;
};

struct PlayerProfileArmyData
{
    std::vector<PlayerProfilePlacedChampionData> Champions;
};

// The profile of the current player or of another player. Another player may have written the texts, so show them as
// plain text.
struct PlayerProfileData
{
    std::string SocialId;
    std::string Name;
    std::string CountryCode;
    std::string AppVersion;
    std::string AvatarId;
    std::string FrameId;
    int Trophies = 0;
    int PrestigePoints = 0;
    std::vector<PlayerProfileArmyData> Formations;
    std::vector<Ref<Data::ClassicRankedSeasonHistoryData>> ClassicRankedSeasonsHistory;
    Ref<Data::GeneralStatisticsData> GlobalStatistics;
    Map<std::string, Ref<Data::GameModeStatisticsData>> GameModeStatistics; // by tournament type
    int UnlockedHeroCount = 0;
    int UnlockedArtifactCount = 0;
    int UnlockedChampionsCount = 0;
    std::string MostUsedChampion; // This id and the next two are empty if the player has not used any yet.
    std::string MostUsedArtifact;
    std::string MostUsedHero;
    std::string RankId;
    Ref<Networking::ShortGuildInfo> GuildInfo; // Null without a guild.
};

// Makes the current player's own profile. It shares the player's statistics and seasons instead of copying them.
PlayerProfileData MapPlayerDataToSocialProfileData(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const std::string& socialId, const Networking::GuildPlayerMembershipInfo* membership);
PlayerProfileData MapSocialUserDataToPlayerProfileData(
    const Networking::SocialUserData& user, const std::string& socialId);

// If two champions, heroes or artifacts were used equally often, the one that was used first is returned.
std::string GetMostUserChampion(const Data::PlayerUserData& player);
std::string GetMostUsedHero(const Data::PlayerUserData& player);
std::string GetMostUsedArtifact(const Data::PlayerUserData& player);

}
