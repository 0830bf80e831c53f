#include "Tovrask.Bravadon.Logic/Notifications/NotificationManager.h"

#include "Base/Guid.h"
#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/RankedMode/RankedSeasonConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Notices/NoticeData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Settings/SettingsData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"
#include "Tovrask.Bravadon.Logic/Leagues/LeagueIntermediateMilestonesList.h"
#include "Tovrask.Bravadon.Logic/Notifications/LocalNotificationScheduler.h"
#include "Tovrask.Bravadon.Logic/Notifications/NotificationTimeFinder.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedSeasonRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr TimeSpan FirstNotificationDelay = TimeSpan::FromMinutes(3);
constexpr TimeSpan DeveloperDelay = TimeSpan::FromSeconds(10);
constexpr int DaysOfSeasonEndWarning = 3;
constexpr int NearPrestigePoints = 20;

// The reminder is shown only if its time is still to come.
Notification Reminder(std::string_view key, std::optional<DateTime> time, bool isWanted = true)
{
    return {Localizer::Instance().GetText(key), time.value_or(DateTime()), isWanted && time > DateTime::UtcNow()};
}

// Returns the prestige points that unlock the next league, or null if all leagues are unlocked.
std::optional<int> TryGetPointsOfNextLeague(const Data::PlayerUserData& player, const ApplicationContext& application)
{
    std::optional<int> points;
    for (const auto& league :
        application.Configurations.Get(&BackendConfigs::CdnItemConfigs::LeagueIntermediateMilestonesList))
    {
        const bool isKnown = application.Catalogs.LeaguesCatalog->GetEntry(league->Id);
        if (isKnown && !player.League->UnlockedLeagues.Contains(league->Id))
            points = std::min(points.value_or(INT32_MAX), league->MinimumPrestigePoints);
    }
    return points;
}

}

NotificationManager::NotificationManager(
    const ApplicationContext& application, const UserContext& user, ILocalNotificationScheduler& scheduler)
    : application(application), user(user), scheduler(scheduler)
{
    Guard([this] { RemoveAllScheduledNotifications(); }); // An error here must not stop the game from starting.
    application.EventsDispatcher.AddListener(this);
}

NotificationManager::~NotificationManager() { application.EventsDispatcher.RemoveListener(this); }

bool NotificationManager::AreNotificationsEnabled() const
{
    return !user.CurrentPlayer()->Settings->DisabledNotifications;
}

void NotificationManager::SetNotificationsSubscriptionEnabled(bool isEnabled)
{
    user.CurrentPlayer()->Settings->DisabledNotifications = !isEnabled;
    OnSubscriptionChanged.Raise(isEnabled);
}

std::vector<NotificationWithFireTime> NotificationManager::GetNotifications() const
{
    std::vector<NotificationWithFireTime> all;
    AddWithFireTimes(GetUpcoming(), all);

    // If the player does not return, more reminders follow the last notification. AddWithFireTimes has sorted the
    // notifications by their target time.
    const DateTime lastFireTime = all.empty() ? DateTime::UtcNow() : all.back().FireTime;
    AddWithFireTimes(
        {
            Reminder("notifications.reengage1", lastFireTime.AddDays(1)),
            Reminder("notifications.reengage2", lastFireTime.AddDays(2)),
            Reminder("notifications.reengage3", lastFireTime.AddDays(4)),
        },
        all);
    return all;
}

void NotificationManager::ScheduleLocalNotifications()
{
    if (!AreNotificationsEnabled())
        return;

    for (const auto& [notification, fireTime] : GetNotifications())
        scheduler.ScheduleNotification(NewGuid(), notification.Message, fireTime);
}

void NotificationManager::RemoveAllScheduledNotifications() { scheduler.RemoveAllScheduledNotifications(); }

std::vector<Notification> NotificationManager::GetUpcoming() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const DateTime now = DateTime::UtcNow();
    const std::optional<DateTime> nextDay = player.NextDailyRewardResetTime;
    const EventsUnlockModel events(user, application.Catalogs, application.Configurations);

    // Only reminders with a date in the future are shown. Without a season, `now` therefore prevents the reminder.
    const RankedBackend ranked(application);
    const DateTime seasonEnd = ranked.IsSeasonActive() ? GetEndDate(*ranked.Season()) : now;

    return {
        Reminder("notifications.servers_online", player.Maintenance->EndDate),
        Reminder("notifications.daily_chest_cooldown",
            player.DailyChest ? player.DailyChest->NextBattleChestResetTime : std::nullopt),
        Reminder("notifications.daily_event", nextDay, events.AreDailyChallengesUnlockedThroughPersistence()),
        Reminder("notifications.reward_track", nextDay),
        Reminder("notifications.daily_deals", nextDay),
        Reminder("notifications.next_league", now + FirstNotificationDelay, IsNextLeagueNear()),
        Reminder("notifications.season_rewards", seasonEnd),
        Reminder("notifications.season_end_soon", seasonEnd.AddDays(-DaysOfSeasonEndWarning)),
        {
            .Message = "Notification test",
            .TargetTime = now + DeveloperDelay,
            .CanShow = ScheduleTestNotificationOnPause,
        },
    };
}

// Keeps a minimum time between notifications of the same batch, but not between two batches.
void NotificationManager::AddWithFireTimes(
    std::vector<Notification> batch, std::vector<NotificationWithFireTime>& all) const
{
    std::ranges::stable_sort(batch, {}, &Notification::TargetTime);
    std::vector<DateTime> fireTimes;
    for (const Notification& notification : batch)
    {
        if (FireTimeProviderType == NotificationFireTimeProviderType::Incremental)
            fireTimes.push_back((all.empty() ? DateTime::UtcNow() : all.back().FireTime) + DeveloperDelay);
        else if (notification.CanShow)
            fireTimes.push_back(FindValidFireTime(notification.TargetTime, fireTimes));
        else
            continue;
        all.push_back({notification, fireTimes.back()});
    }
}

bool NotificationManager::IsNextLeagueNear() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    const std::optional<int> needed = TryGetPointsOfNextLeague(player, application);
    // A league that needs no points is unlocked at the next start of the game, so it needs no reminder.
    if (!needed || *needed == 0)
        return false;

    return *needed - GetPrestigePoints(player, application.Catalogs) <= NearPrestigePoints;
}

}
