#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

bool IsWithinADay(TimeSpan left) { return left > TimeSpan::Zero() && left < TimeSpan::FromDays(1); }

Ref<BackendConfigs::TournamentModifierConfig> MakeModifier(const char* id, const char* origin, int amount)
{
    auto modifier = New<BackendConfigs::TournamentModifierConfig>();
    modifier->Id = id;
    modifier->ClassOriginId = origin;
    modifier->Amount = amount;
    return modifier;
}

}

void GuildSeasonSimulator::SetMockedSeason(int seasonIndex, int weekIndex, DateTime startSeasonDate)
{
    // Stops the timers of the former season.
    weekEnd = {};
    seasonEnd = {};
    season = New<BackendConfigs::GuildsSeasonBackendConfig>();
    season->SeasonIndex = seasonIndex;
    season->WeekIndex = weekIndex;
    season->NumberOfWeeks = WeeksInSeason;
    season->SeasonStartDate = startSeasonDate;
    season->SeasonEndDate = startSeasonDate.AddDays(WeeksInSeason * 7);
    season->WeeklySplitEndDate = GetCurrentWeeklySplitEndTime(startSeasonDate, *season->SeasonEndDate);
    season->WeeklySplitStartDate = season->WeeklySplitEndDate->AddDays(-7);
    season->TournamentModifiers.Add(MakeModifier("HealthReduction", "ForestOrigin", 100));
    season->TournamentModifiers.Add(MakeModifier("HealthBoost", "AmazonOrigin", 50));
    season->RemainingTournamentsPerDay = season->AmountOfTournamentsPerDay = 2;
    season->EndSeasonRunesConversionRate = 5;
    WaitForWeekEnd();
}

void GuildSeasonSimulator::SetTimeTillEndOfWeekInSeconds(int seconds)
{
    if (season)
        MoveSeason(GetCurrentWeeklySplitEndTime(*season->SeasonStartDate, *season->SeasonEndDate), seconds);
}

void GuildSeasonSimulator::SetTimeTillEndOfSeasonInSeconds(int seconds)
{
    if (season)
        MoveSeason(*season->SeasonEndDate, seconds);
}

DateTime GuildSeasonSimulator::GetCurrentWeeklySplitEndTime(DateTime seasonStart, DateTime seasonEnd)
{
    const int days = static_cast<int>((DateTime::UtcNow().Date() - seasonStart).TotalDays());
    return std::min(seasonEnd, seasonStart.AddDays(days / 7 * 7 + 7));
}

void GuildSeasonSimulator::MoveSeason(DateTime moment, int secondsFromNow)
{
    const TimeSpan shift = DateTime::UtcNow().AddSeconds(secondsFromNow) - moment;
    SetMockedSeason(season->SeasonIndex, season->WeekIndex, *season->SeasonStartDate + shift);
}

void GuildSeasonSimulator::WaitForWeekEnd()
{
    const TimeSpan untilWeekEnd = *season->WeeklySplitEndDate - DateTime::UtcNow();
    // This is checked before the end of the week, because the season may end at the same moment. Afterwards,
    // IsWithinADay would be false.
    const bool seasonEndsSoon = IsWithinADay(*season->SeasonEndDate - DateTime::UtcNow());
    const bool isLastWeek = season->WeekIndex == WeeksInSeason - 1; // The last week ends with the season.
    // The end of the week is only simulated if it is less than a day away.
    if (isLastWeek || !IsWithinADay(untilWeekEnd))
        return WaitForSeasonEnd(seasonEndsSoon);

    weekEnd = MainLoop::After(untilWeekEnd,
        [this, seasonEndsSoon]
        {
            season->WeekIndex++;
            season->WeeklySplitStartDate = season->WeeklySplitEndDate;
            season->WeeklySplitEndDate = season->WeeklySplitEndDate->AddDays(7);
            WaitForSeasonEnd(seasonEndsSoon);
        });
}

// SeasonUpdated is raised only once, after the last simulated end.
void GuildSeasonSimulator::WaitForSeasonEnd(bool endsSoon)
{
    if (!endsSoon)
        return SeasonUpdated.Raise();

    seasonEnd = MainLoop::After(std::max(TimeSpan::Zero(), *season->SeasonEndDate - DateTime::UtcNow()),
        [this]
        {
            season->SeasonIndex = -1; // There is no season now.
            SeasonUpdated.Raise();
        });
}

}
