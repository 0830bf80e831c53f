#include "Tovrask.Bravadon.BackendConfigs/GuildSeason/GuildsSeasonConfigs.h"

#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonRewardsConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

RECORD(GuildsSeasonBackendConfig, Record,
    SIGNED(SeasonIndex, "sId"),
    FIELD(WeekIndex, "wI"),
    FIELD(NumberOfWeeks, "nOWS"),
    FIELD(IsResetInProgress, "rIP"),
    FIELD(SeasonStartDate, "sD"),
    FIELD(SeasonEndDate, "eD"),
    FIELD(WeeklySplitStartDate, "wSD"),
    FIELD(WeeklySplitEndDate, "wED"),
    FIELD(TournamentModifiers, "tM"),
    FIELD(RemainingTournamentsPerDay, "tPDR"),
    FIELD(AmountOfTournamentsPerDay, "tPD"),
    FIELD(IsQualificationWeek, "iQW"),
    FIELD(EndSeasonRunesConversionRate, "eSRCR"))

RECORD(GuildSeasonWeekRewardsConfig, Record,
    FIELD(PositionRewards, "pRS"),
    FIELD(StartIndex, "sI"))

RECORD(GuildsSeasonRewardsConfig, Record,
    FIELD(SeasonPositionRewards, "sPRs"),
    FIELD(WeeklyPositionRewards, "wPRs"))

}
