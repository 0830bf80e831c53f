#include "Tovrask.Bravadon.Storage/Guilds/GuildsDocument.h"

#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Storage/Armies/ArmyDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(LastSeenFortressDocument, Record,
    FIELD(LastSeenFortressRunes, "lSFR"),
    FIELD(LastSeenFortressLevel, "lSFL"))

RECORD(GuildTournamentCrownsDocument, Record,
    FIELD(PlacementCrowns, "pCs"),
    FIELD(VictoryBonusCrowns, "vBCs"))

RECORD(GuildSeasonWeekIndexDocument, Record,
    FIELD(Season, "s"),
    FIELD(Week, "w"))

RECORD(GuildWeeklyModifierDocument, Record,
    FIELD(Id, "id"),
    FIELD(TargetOrigin, "tO"),
    FIELD(Amount, "a"),
    FIELD(ClassOriginId, "cOId"),
    FIELD(AllowedChampions, "aCs"))

RECORD(GuildWeekInfoDocument, Record,
    FIELD(WeekIndex, "wI"),
    FIELD(SeasonStartDate, "sd"),
    FIELD(SeasonEndDate, "ed"),
    FIELD(WeekStartDate, "wSD"),
    FIELD(WeekEndDate, "wED"),
    FIELD(Modifiers, "wMs"),
    FIELD(WeeksInSeason, "wIS"))

RECORD(GuildBillDocument, Record,
    FIELD(IsForFounding, "iFF"),
    FIELD(Guild, "g"),
    FIELD(CurrencyId, "c"),
    FIELD(Amount, "a"))

RECORD(GuildsDocument, Record,
    FIELD(LastSeenFortressData, "lSFD"),
    FIELD(LastReceivedChatMessageTimestamp, "lRCMT"),
    FIELD(HasBeenKickedFromGuild, "hBKFG"),
    FIELD(ShowGuildLegalCompliance, "sGLC"),
    FIELD(HasBeenShownGuildLegalComplianceFirstTime, "hBSGLCFT"),
    FIELD(HasClickedGuildInfoOnHub, "hCGIOH"),
    FIELD(GuildId, "gI"),
    FIELD(LastSeenWeeklySplitLeaderboardPosition, "lSLP"),
    LOCAL(LastWeeklySplitRewardsTooltipShow, "lWSRTS"),
    FIELD(TournamentsPlayedThisSeason, "tPTS"),
    FIELD(TournamentsWonThisSeason, "tWTS"),
    FIELD(TournamentsPlayedThisWeeklySplit, "tPTWS"),
    FIELD(TournamentsWonThisWeeklySplit, "tWTWS"),
    FIELD(NextDailyTournamentsResetTime, "nDTRT"),
    FIELD(TournamentCrowns, "tCs"),
    FIELD(CurrentWeekInfo, "cWi"),
    FIELD(CurrentWeekState, "cWs"),
    FIELD(CurrentSeasonState, "cSs"),
    FIELD(LastRewardedPeriod, "lRP"),
    FIELD(SeenIncomingInvites, "sII"),
    FIELD(SeenIncomingJoinRequests, "sIJR"),
    FIELD(CachedFortressDefense, "cFD"),
    LOCAL(UnpaidBill, "uB"))

}
