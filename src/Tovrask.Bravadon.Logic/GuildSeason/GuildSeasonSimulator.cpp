#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"

#include "Tovrask.Bravadon.BackendConfigs/Tournaments/TournamentModifierConfig.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr int DaysInWeek = 7;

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
    season->SeasonEndDate = startSeasonDate.AddDays(WeeksInSeason * DaysInWeek);
    season->WeeklySplitEndDate = GetCurrentWeeklySplitEndTime(startSeasonDate, *season->SeasonEndDate);
    season->WeeklySplitStartDate = season->WeeklySplitEndDate->AddDays(-DaysInWeek);
    season->TournamentModifiers.Add(MakeModifier("HealthReduction", "ForestOrigin", /*amount=*/100));
    season->TournamentModifiers.Add(MakeModifier("HealthBoost", "AmazonOrigin", /*amount=*/50));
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
    const int finishedWeeks = days / DaysInWeek;
    return std::min(seasonEnd, seasonStart.AddDays((finishedWeeks + 1) * DaysInWeek));
}

void GuildSeasonSimulator::MoveSeason(DateTime moment, int secondsFromNow)
{
    const TimeSpan shift = DateTime::UtcNow().AddSeconds(secondsFromNow) - moment;
    SetMockedSeason(season->SeasonIndex, season->WeekIndex, *season->SeasonStartDate + shift);
}

// If the week ends within a day, waits for its end and starts the next week. Then calls WaitForSeasonEnd.
void GuildSeasonSimulator::WaitForWeekEnd()
{
    const TimeSpan untilWeekEnd = *season->WeeklySplitEndDate - DateTime::UtcNow();
    const TimeSpan untilSeasonEnd = *season->SeasonEndDate - DateTime::UtcNow();
    // After the wait, the season may already have ended, so this check comes first.
    const bool seasonEndsSoon = IsWithinADay(untilSeasonEnd);
    const bool isLastWeek = season->WeekIndex == WeeksInSeason - 1; // The last week ends with the season.
    if (isLastWeek || !IsWithinADay(untilWeekEnd))
        return WaitForSeasonEnd(seasonEndsSoon);

    weekEnd = MainLoop::After(untilWeekEnd,
        [this, seasonEndsSoon]
        {
            season->WeekIndex++;
            season->WeeklySplitStartDate = season->WeeklySplitEndDate;
            season->WeeklySplitEndDate = season->WeeklySplitEndDate->AddDays(DaysInWeek);
            WaitForSeasonEnd(seasonEndsSoon);
        });
}

// If the season ends soon, waits for its end. Then raises SeasonUpdated.
void GuildSeasonSimulator::WaitForSeasonEnd(bool endsSoon)
{
    if (!endsSoon)
        return SeasonUpdated.Raise();

    // If the season ends together with the week, this time may be slightly negative.
    const TimeSpan untilSeasonEnd = *season->SeasonEndDate - DateTime::UtcNow();
    seasonEnd = MainLoop::After(std::max(TimeSpan::Zero(), untilSeasonEnd),
        [this]
        {
            season->SeasonIndex = -1; // There is no season now.
            SeasonUpdated.Raise();
        });
}

}
