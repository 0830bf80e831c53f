#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{

// A player in the ranked standings.
struct RankingsUser : Record
{
    std::string Id;
    std::string CountryCode; // the country of the player's local leaderboard
    std::string Name;
    std::string UserSelectedCountryCode;
    std::string SocialId;
    int64_t Points = 0; // Trophies.
    int Position = 0;
    std::optional<std::string> RankId; // empty if the player is unranked; the game refuses an answer with null
    int WinStreak = 0;
    double WinRate = 0;
    std::string AvatarId;
    std::string FrameId;
    RECORD_TYPE
};

namespace BravadonRankUpdateRankUpdateType
{

inline constexpr const char* No_update = "no_update";
inline constexpr const char* Inactivity_decay = "inactivity_decay";
inline constexpr const char* Match_end = "match_end";
inline constexpr const char* Season_end = "season_end";
inline constexpr const char* Debug_mode = "debug_mode";

}

struct BravadonRankUpdate : Record
{
    std::string RankUpdateType;
    Ref<Networking::RankingsUser> RankingsUser; // the player after the update
    RECORD_TYPE
};

struct BravadonRankedResponseSchema : Record
{
    List<Ref<BravadonRankUpdate>> RankUpdates; // in chronological order
    RECORD_TYPE
};

// An answer without content. Only its arrival matters.
struct PrepareSeasonResponse : Record
{
    RECORD_TYPE
};

}
