#pragma once

#include "Base/Time.h"

namespace Tovrask::Bravadon::Logic
{

// The device keeps what is scheduled, also when the app ends.
class ILocalNotificationScheduler
{
public:
    virtual ~ILocalNotificationScheduler() = default;

    virtual void ScheduleNotification(
        const std::string& groupId, const std::string& message, Base::DateTime fireTime) = 0;
    virtual void RemoveAllScheduledNotifications() = 0;
};

class DeviceLocalNotificationScheduler : public ILocalNotificationScheduler
{
public:
    // Throws for a time that is not Utc or has passed, and for a message without words.
    void ScheduleNotification(const std::string& groupId, const std::string& message, Base::DateTime fireTime) override;
    void RemoveAllScheduledNotifications() override;
};

}
