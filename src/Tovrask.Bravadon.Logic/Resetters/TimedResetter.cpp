#include "Tovrask.Bravadon.Logic/Resetters/TimedResetter.h"

#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr TimeSpan Tolerance = TimeSpan::FromHours(1); // A day has 25 hours when summer time ends.

constexpr TimeSpan ShortestWeek = TimeSpan::FromDays(5);

// During a reset, the saved time must be in the past. A later time was saved while the clock was wrong.
std::optional<DateTime> NullIfInFuture(std::optional<DateTime> savedTime)
{
    return savedTime <= DateTime::UtcNow() ? savedTime : std::nullopt;
}

}

// Returns true if a reset has happened.
bool TimedResetter::ResetTimerIfNeeded()
{
    const std::optional<DateTime> next = GetNextResetTime();
    if (!next) // For example, there was no reset yet.
    {
        Reset();
        return true;
    }
    if (next->Kind() != DateTimeKind::Utc)
        throw ArgumentException("nextResetTime should be in UTC format!");

    if (!IsDue())
        return false;

    const TimeSpan overdue = DateTime::UtcNow() - *next; // Negative if `next` was saved while the clock was wrong.
    const int64_t count = CountResets(std::max(TimeSpan::Zero(), overdue));
    for (int64_t done = 0; done < count; ++done)
        Reset();
    return count > 0;
}

void TimedResetter::Reset()
{
    SetNextResetTime();
    OnReset.Raise();
}

bool TimedResetter::IsDue() const
{
    const std::optional<DateTime> next = GetNextResetTime();
    if (!next)
        return false;

    const TimeSpan left = *next - DateTime::UtcNow();
    return left <= TimeSpan::Zero() || left > GetPeriod() + Tolerance; // The clock was wrong if too much is left.
}

Data::PlayerUserData& TimedResetter::CurrentPlayer() const { return *user.CurrentPlayer(); }

std::optional<DateTime> DailyTimerResetter::GetNextResetTime() const
{
    return CurrentPlayer().NextDailyRewardResetTime;
}

// If the player sets the clock back by some hours or travels west, the same date comes again. The same game
// day must not begin twice.
void DailyTimerResetter::SetNextResetTime()
{
    std::optional<DateTime>& savedTime = CurrentPlayer().NextDailyRewardResetTime;
    const std::optional<DateTime> dueTime = NullIfInFuture(savedTime);
    DateTime next = DailyTimerResetCalculator::GetNextResetTime();
    while (dueTime && IsSameGameDay(*dueTime, next))
        next = DailyTimerResetCalculator::GetEndOfTheDay(next);
    savedTime = next;
}

std::optional<DateTime> WeeklyTimerResetter::GetNextResetTime() const { return CurrentPlayer().NextWeeklyResetTime; }

void WeeklyTimerResetter::SetNextResetTime()
{
    std::optional<DateTime>& savedTime = CurrentPlayer().NextWeeklyResetTime;
    const std::optional<DateTime> dueTime = NullIfInFuture(savedTime);
    DateTime next = WeeklyTimerResetCalculator::GetNextResetTime(DateTime::Now());
    // After a change of the clock or the time zone, both times may belong to the same Monday.
    if (dueTime && next - *dueTime < ShortestWeek)
        next = WeeklyTimerResetCalculator::GetNextResetTime(next.ToLocal());
    savedTime = next;
}

std::optional<DateTime> GuildDailyTournamentsResetter::GetNextResetTime() const
{
    const Ref<Data::GuildsData>& guilds = CurrentPlayer().Social->Guilds;
    return guilds ? guilds->NextDailyTournamentsResetTime : std::nullopt;
}

void GuildDailyTournamentsResetter::SetNextResetTime()
{
    const Ref<Data::GuildsData>& guilds = CurrentPlayer().Social->Guilds;
    if (!guilds)
        return;

    if (!guilds->CurrentWeekInfo || !guilds->CurrentWeekInfo->SeasonStartDate)
    {
        guilds->NextDailyTournamentsResetTime.reset(); // Without the start of a season, the time is not known.
        return;
    }

    // The reset happens at the time of day at which the season began.
    const DateTime now = DateTime::UtcNow();
    const DateTime resetOfToday = now.Date() + guilds->CurrentWeekInfo->SeasonStartDate->TimeOfDay();
    guilds->NextDailyTournamentsResetTime = now < resetOfToday ? resetOfToday : resetOfToday.AddDays(1);
}

std::optional<DateTime> PeriodicEnergyTimerResetter::GetNextResetTime() const
{
    const Ref<Data::DungeonEventData>& dungeon = CurrentPlayer().Events->DungeonEvent;
    return dungeon ? dungeon->NextEnergyResetTime : std::nullopt;
}

void PeriodicEnergyTimerResetter::SetNextResetTime()
{
    const Ref<Data::DungeonEventData>& dungeon = CurrentPlayer().Events->DungeonEvent;
    if (!dungeon || !dungeon->NextEnergyResetTime)
        return;

    // The new period begins when the last one ended, even if the app was closed then. If the saved time lies in the
    // future, the clock was wrong. In that case, the new period begins now.
    const DateTime start = std::min(*dungeon->NextEnergyResetTime, DateTime::UtcNow());
    dungeon->NextEnergyResetTime = start + GetPeriod();
}

TimeSpan PeriodicEnergyTimerResetter::GetPeriod() const
{
    return CurrentPlayer().Events->DungeonEvent->GetEnergyResetTimeSpan();
}

int64_t PeriodicEnergyTimerResetter::CountResets(TimeSpan overdue) const
{
    if (GetPeriod() <= TimeSpan::Zero()) // If the period is 0, all energy is restored at once.
        return std::max(1, CurrentPlayer().Events->DungeonEvent->EventMaximumEnergyValue);

    return overdue.Ticks() / GetPeriod().Ticks() + 1;
}

std::optional<DateTime> BattleChestTimerResetter::GetNextResetTime() const
{
    const Ref<Data::DailyChestData>& chest = CurrentPlayer().DailyChest;
    return chest ? chest->NextBattleChestResetTime : std::nullopt;
}

void BattleChestTimerResetter::HandleReset() { CurrentPlayer().DailyChest = nullptr; }

}
