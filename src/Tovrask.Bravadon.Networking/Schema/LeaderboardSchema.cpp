#include "Tovrask.Bravadon.Networking/Schema/LeaderboardSchema.h"

namespace Tovrask::Bravadon::Networking
{

RECORD(LeaderboardBackendUserEntry, Record,
    FIELD(Id, "id"),
    FIELD(CountryCode, "cc"),
    FIELD(Name, "n"),
    FIELD(UserSelectedCountryCode, "uSCC"),
    FIELD(SocialId, "sId"),
    FIELD(Trophies, "ps"),
    FIELD(Position, "p"),
    FIELD(AvatarId, "aId"),
    FIELD(FrameId, "fId"),
    FIELD(WinRate, "wR"),
    FIELD(GuildName, "gN"))

RECORD(SeasonLeaderboardBackendData, Record, FIELD(Id, "id"), FIELD(GlobalLeaderboard, "g"), FIELD(LocalLeaderboard, "c"))

RECORD(LeaderboardBackendData, Record, FIELD(Seasonal, "SEASONAL"))

}
