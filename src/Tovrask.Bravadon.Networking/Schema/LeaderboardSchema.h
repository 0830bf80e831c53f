#pragma once

#include "Base/Record.h"

// The players with the most trophies in this season.
namespace Tovrask::Bravadon::Networking
{

struct LeaderboardBackendUserEntry : Record
{
    std::string Id;
    std::string CountryCode; // the country of the player's local leaderboard
    std::string Name;
    std::string UserSelectedCountryCode;
    std::string SocialId;
    int Trophies = 0;
    int Position = 0; // From 1.
    std::string AvatarId;
    std::string FrameId;
    float WinRate = 0; // Percent.
    std::string GuildName;
    RECORD_TYPE
};

struct SeasonLeaderboardBackendData : Record
{
    std::string Id;
    List<Ref<LeaderboardBackendUserEntry>> GlobalLeaderboard;
    List<Ref<LeaderboardBackendUserEntry>> LocalLeaderboard; // the leaderboard of the player's country
    RECORD_TYPE
};

struct LeaderboardBackendData : Record
{
    Ref<SeasonLeaderboardBackendData> Seasonal;
    RECORD_TYPE
};

}
