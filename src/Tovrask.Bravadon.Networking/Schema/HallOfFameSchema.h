#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Networking
{

struct RankedHallOfFamePlayerSchema : Record
{
    int Score = 0;
    std::string SocialId;
    std::string PlayerName;
    std::string CountryFlag;
    std::string FrameId;
    std::string AvatarId;
    std::string GuildName;
    RECORD_TYPE
};

struct RankedHallOfFameSeasonSchema : Record
{
    std::string SeasonId;
    List<Ref<RankedHallOfFamePlayerSchema>> Winners;
    RECORD_TYPE
};

struct RankedHallOfFameResponseSchema : Record
{
    List<Ref<RankedHallOfFameSeasonSchema>> Seasons;
    RECORD_TYPE
};

struct GuildsHallOfFameGuildSchema : Record
{
    int Score = 0;
    std::string GuildId;
    std::string GuildName;
    std::string CountryFlag;
    std::string FrameId;
    std::string IconId;
    std::string PatternId;
    int MemberCount = 0;
    RECORD_TYPE
};

struct GuildsHallOfFameSeasonSchema : Record
{
    std::string SeasonId;
    List<Ref<GuildsHallOfFameGuildSchema>> Winners;
    RECORD_TYPE
};

struct GuildsHallOfFameResponseSchema : Record
{
    List<Ref<GuildsHallOfFameSeasonSchema>> Seasons;
    RECORD_TYPE
};

}
