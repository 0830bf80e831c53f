#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{

struct EventsScheduleEvent : Record
{
    std::string Id;
    float Weight = 1;
    RECORD_TYPE
};

// The events that may start on a day of the week.
struct EventsDailySelection : Record
{
    Base::DayOfWeek DayOfWeek{};
    List<Ref<EventsScheduleEvent>> EventTemplates;
    RECORD_TYPE
};

struct EventsScheduleConfig : Record
{
    List<Ref<EventsDailySelection>> LimitedTimeModeWeeklyRotation;
    List<Ref<EventsScheduleEvent>> DailyEvents;
    RECORD_TYPE

    // These functions use the weekly rotation. If a weekday has several entries, only the first one counts.
    List<Ref<EventsScheduleEvent>> GetPossibleEventsForWeekday(Base::DayOfWeek dayOfWeek) const;
    std::optional<DateTime> GetNextEventStartDate(DateTime currentDate) const; // today or one of the next six days
    bool IsEventScheduledOnDay(std::string_view eventId, Base::DayOfWeek dayOfWeek) const;

    // Searches all entries of the weekly rotation, also further entries for the same weekday.
    bool IsEventAtAnySchedule(std::string_view eventId) const;
};

}
