#include "Tovrask.Bravadon.Networking/Schema/HallOfFameSchema.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(RankedHallOfFamePlayerSchema, Record,
    FIELD(Score, "s"),
    FIELD(SocialId, "sId"),
    FIELD(PlayerName, "pN"),
    FIELD(CountryFlag, "cF"),
    FIELD(FrameId, "fId"),
    FIELD(AvatarId, "aId"),
    FIELD(GuildName, "gN"))

RECORD(RankedHallOfFameSeasonSchema, Record,
    FIELD(SeasonId, "sId"),
    FIELD(Winners, "w"))

RECORD(RankedHallOfFameResponseSchema, Record,
    FIELD(Seasons, "s"))

RECORD(GuildsHallOfFameGuildSchema, Record,
    FIELD(Score, "s"),
    FIELD(GuildId, "gId"),
    FIELD(GuildName, "gN"),
    FIELD(CountryFlag, "cF"),
    FIELD(FrameId, "fId"),
    FIELD(IconId, "iId"),
    FIELD(PatternId, "pId"),
    FIELD(MemberCount, "mC"))

RECORD(GuildsHallOfFameSeasonSchema, Record,
    FIELD(SeasonId, "sId"),
    FIELD(Winners, "w"))

RECORD(GuildsHallOfFameResponseSchema, Record,
    FIELD(Seasons, "s"))

}
