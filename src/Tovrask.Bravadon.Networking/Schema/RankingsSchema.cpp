#include "Tovrask.Bravadon.Networking/Schema/RankingsSchema.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(RankingsUser, Record,
    FIELD(Id, "id"),
    FIELD(CountryCode, "cc"),
    FIELD(Name, "n"),
    FIELD(UserSelectedCountryCode, "uSCC"),
    FIELD(SocialId, "sId"),
    FIELD(Points, "ps"),
    FIELD(Position, "p"),
    FIELD(RankId, "rId"),
    FIELD(WinStreak, "wS"),
    FIELD(WinRate, "wR"),
    FIELD(AvatarId, "aId"),
    FIELD(FrameId, "fId"))

RECORD(BravadonRankUpdate, Record,
    FIELD(RankUpdateType, "rUT"),
    FIELD(RankingsUser, "rankingsUser"))

RECORD(BravadonRankedResponseSchema, Record,
    FIELD(RankUpdates, "rUs"))

RECORD(PrepareSeasonResponse, Record)

}
