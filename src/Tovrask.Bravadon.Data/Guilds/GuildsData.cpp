#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(GuildPersistentState,
    VALUE(Fresh, "fresh"),
    VALUE(Active, "active"),
    VALUE(Finished, "finished"))

RECORD(LastSeenFortressData, Record,
    FIELD(LastSeenFortressRunes),
    FIELD(LastSeenFortressLevel))

RECORD(GuildTournamentCrownsData, Record,
    FIELD(PlacementCrowns),
    FIELD(VictoryBonusCrowns))

RECORD(GuildSeasonWeekIndexData, Record,
    FIELD(Season),
    FIELD(Week))

RECORD(GuildWeeklyModifierData, Record,
    FIELD(Id),
    FIELD(TargetOrigin),
    FIELD(Amount),
    FIELD(ClassOriginId),
    FIELD(AllowedChampions))

RECORD(GuildWeekInfoData, Record,
    FIELD(WeekIndex),
    FIELD(SeasonStartDate),
    FIELD(SeasonEndDate),
    FIELD(WeekStartDate),
    FIELD(WeekEndDate),
    FIELD(Modifiers),
    FIELD(WeeksInSeason))

RECORD(GuildBillData, Record,
    FIELD(IsForFounding),
    FIELD(Guild),
    FIELD(CurrencyId),
    FIELD(Amount))

RECORD(GuildsData, Record,
    FIELD(LastSeenFortressData),
    FIELD(LastReceivedChatMessageTimestamp),
    FIELD(HasBeenKickedFromGuild),
    FIELD(ShowGuildLegalCompliance),
    FIELD(HasBeenShownGuildLegalComplianceFirstTime),
    FIELD(HasClickedGuildInfoOnHub),
    FIELD(GuildId),
    FIELD(LastSeenWeeklySplitLeaderboardPosition),
    FIELD(LastWeeklySplitRewardsTooltipShow),
    FIELD(TournamentsPlayedThisSeason),
    FIELD(TournamentsWonThisSeason),
    FIELD(TournamentsPlayedThisWeeklySplit),
    FIELD(TournamentsWonThisWeeklySplit),
    FIELD(NextDailyTournamentsResetTime),
    FIELD(TournamentCrowns),
    FIELD(CurrentWeekInfo),
    FIELD(CurrentWeekState),
    FIELD(CurrentSeasonState),
    FIELD(LastRewardedPeriod),
    FIELD(SeenIncomingInvites),
    FIELD(SeenIncomingJoinRequests),
    FIELD(CachedFortressDefense),
    FIELD(UnpaidBill))

}
