#pragma once

#include "Base/Event.h"
#include "Base/Record.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class ILocalNotificationScheduler;
class UserContext;

struct Notification
{
    std::string Message;
    DateTime TargetTime; // the preferred time
    bool CanShow = true;
};

struct NotificationWithFireTime
{
    Logic::Notification Notification;
    DateTime FireTime;
};

enum class NotificationFireTimeProviderType
{
    Normal,
    Incremental, // For developers: sends all notifications, ten seconds apart.
};

// Reminds the current player of what happens while the app is in the background. Notifications are scheduled when the
// app pauses. They are removed when it resumes or starts.
class NotificationManager : private ApplicationEvents::IApplicationEventsListener
{
public:
    NotificationManager(
        const ApplicationContext& application, const UserContext& user, ILocalNotificationScheduler& scheduler);
    ~NotificationManager() override;

    Event<bool> OnSubscriptionChanged; // raised when the player turns local and push notifications on or off

    // For developers.
    NotificationFireTimeProviderType FireTimeProviderType = NotificationFireTimeProviderType::Normal;
    bool ScheduleTestNotificationOnPause = false;

    bool AreNotificationsEnabled() const;
    void SetNotificationsSubscriptionEnabled(bool isEnabled); // affects local notifications from the next pause on

    std::vector<NotificationWithFireTime> GetNotifications() const;
    void ScheduleLocalNotifications();
    void RemoveAllScheduledNotifications();

private:
    void OnApplicationPause() override { ScheduleLocalNotifications(); }
    void OnApplicationResume() override { RemoveAllScheduledNotifications(); }

    std::vector<Notification> GetUpcoming() const;
    void AddWithFireTimes(std::vector<Notification> batch, std::vector<NotificationWithFireTime>& all) const;
    bool IsNextLeagueNear() const;

    const ApplicationContext& application;
    const UserContext& user;
    ILocalNotificationScheduler& scheduler;
};

}
