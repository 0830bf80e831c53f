#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct TierPositionRewardConfig;
struct TournamentModifierConfig;

// The current guild season and its current week.
struct GuildsSeasonBackendConfig : Record
{
    int SeasonIndex = 0; // Negative: no season.
    int WeekIndex = 0;
    int NumberOfWeeks = 0;
    bool IsResetInProgress = false; // While this is true, no tournament may start.
    std::optional<DateTime> SeasonStartDate;
    std::optional<DateTime> SeasonEndDate;
    std::optional<DateTime> WeeklySplitStartDate;
    std::optional<DateTime> WeeklySplitEndDate;
    List<Ref<TournamentModifierConfig>> TournamentModifiers;
    int RemainingTournamentsPerDay = 0;
    int AmountOfTournamentsPerDay = 0;
    bool IsQualificationWeek = false;
    float EndSeasonRunesConversionRate = 0;
    RECORD_TYPE
};

struct GuildSeasonWeekRewardsConfig : Record
{
    List<Ref<TierPositionRewardConfig>> PositionRewards;
    int StartIndex = 0; // The rewards are valid from this week or season on.
    RECORD_TYPE
};

struct GuildsSeasonRewardsConfig : Record
{
    List<Ref<GuildSeasonWeekRewardsConfig>> SeasonPositionRewards;
    List<Ref<GuildSeasonWeekRewardsConfig>> WeeklyPositionRewards;
    RECORD_TYPE
};

}
