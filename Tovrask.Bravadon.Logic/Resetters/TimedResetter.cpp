#include "Tovrask.Bravadon.Logic/Resetters/TimedResetter.h"

#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{
bool TimedResetter::ResetTimerIfNeeded()
{
    const std::optional<DateTime> next = GetNextResetTime();
    if (!next)
    {
        Reset();
        return true;
    }
    if (next->Kind() != DateTimeKind::Utc)
        throw ArgumentException("nextResetTime should be in UTC format!");

    const TimeSpan overdue = DateTime::UtcNow() - *next;
    if (overdue < TimeSpan::Zero() || IsUserManipulatingTime())
        return false;

    const int64_t count = CountResets(overdue);
    for (int64_t done = 0; done < count; ++done)
        Reset();
    return count > 0;
}

void TimedResetter::Reset()
{
    SetNextResetTime();
    OnReset.Raise();
}

std::optional<TimeSpan> TimedResetter::GetTimeUntilReset() const
{
    const std::optional<DateTime> next = GetNextResetTime();
    return next ? std::optional(*next - DateTime::UtcNow()) : std::nullopt;
}

bool TimedResetter::IsUserManipulatingTime() const
{
    return ServerTimeUtc &&
           std::abs((DateTime::UtcNow() - *ServerTimeUtc).TotalHours()) > TimeManipulationThresholdHours;
}

Data::PlayerUserData& TimedResetter::CurrentPlayer() const { return *user.CurrentPlayer(); }

std::optional<DateTime> DailyTimerResetter::GetNextResetTime() const
{
    return CurrentPlayer().NextDailyRewardResetTime;
}

void DailyTimerResetter::SetNextResetTime()
{
    CurrentPlayer().NextDailyRewardResetTime = DailyTimerResetCalculator::GetNextResetTime();
}

std::optional<DateTime> WeeklyTimerResetter::GetNextResetTime() const { return CurrentPlayer().NextWeeklyResetTime; }

void WeeklyTimerResetter::SetNextResetTime()
{
    CurrentPlayer().NextWeeklyResetTime = WeeklyTimerResetCalculator::GetNextResetTime(DateTime::Now());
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

    guilds->NextDailyTournamentsResetTime.reset();
    if (!guilds->CurrentWeekInfo || !guilds->CurrentWeekInfo->SeasonStartDate)
        return;

    const DateTime now = DateTime::UtcNow();
    const DateTime today = now.Date() + guilds->CurrentWeekInfo->SeasonStartDate->TimeOfDay();
    guilds->NextDailyTournamentsResetTime = now < today ? today : today.AddDays(1);
}

std::optional<DateTime> PeriodicEnergyTimerResetter::GetNextResetTime() const
{
    const Ref<Data::DungeonEventData>& dungeon = CurrentPlayer().Events->DungeonEvent;
    return dungeon ? dungeon->NextEnergyResetTime : std::nullopt;
}

void PeriodicEnergyTimerResetter::SetNextResetTime()
{
    const Ref<Data::DungeonEventData>& dungeon = CurrentPlayer().Events->DungeonEvent;
    if (dungeon && dungeon->NextEnergyResetTime)
        *dungeon->NextEnergyResetTime += dungeon->GetEnergyResetTimeSpan();
}

int64_t PeriodicEnergyTimerResetter::CountResets(TimeSpan overdue) const
{
    const Data::DungeonEventData& dungeon = *CurrentPlayer().Events->DungeonEvent;
    const TimeSpan period = dungeon.GetEnergyResetTimeSpan();
    if (period <= TimeSpan::Zero())
        return std::max(1, dungeon.EventMaximumEnergyValue); // Nothing to wait for: all of it comes back.

    return overdue.Ticks() / period.Ticks() + 1;
}

std::optional<DateTime> BattleChestTimerResetter::GetNextResetTime() const
{
    const Ref<Data::DailyChestData>& chest = CurrentPlayer().DailyChest;
    return chest ? chest->NextBattleChestResetTime : std::nullopt;
}

void BattleChestTimerResetter::HandleReset() { CurrentPlayer().DailyChest = nullptr; }
}
