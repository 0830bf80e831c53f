#pragma once

#include "Base/Time.h"

namespace Tovrask::Bravadon::Logic
{

// The device keeps scheduled notifications even after the app has ended.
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
    // Throws if the time is not in UTC or has passed, or if the message is blank.
    void ScheduleNotification(const std::string& groupId, const std::string& message, Base::DateTime fireTime) override;
    void RemoveAllScheduledNotifications() override;
};

}
