#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"

namespace Tovrask::Bravadon::BackendConfigs
{

namespace
{

bool HasEvent(const List<Ref<EventsScheduleEvent>>& events, std::string_view id)
{
    return std::any_of(events.begin(), events.end(), [id](const auto& event) { return event->Id == id; });
}

}

RECORD(EventsScheduleEvent, Record,
    FIELD(Id, "id"),
    FIELD(Weight, "w"))

RECORD(EventsDailySelection, Record,
    FIELD(DayOfWeek, "d"),
    FIELD(EventTemplates, "e"))

RECORD(EventsScheduleConfig, Record,
    FIELD(LimitedTimeModeWeeklyRotation, "lTMWR"),
    FIELD(DailyEvents, "dE"))

List<Ref<EventsScheduleEvent>> EventsScheduleConfig::GetPossibleEventsForWeekday(Base::DayOfWeek dayOfWeek) const
{
    for (const auto& day : LimitedTimeModeWeeklyRotation)
        if (day->DayOfWeek == dayOfWeek)
            return day->EventTemplates;
    return nullptr;
}

// Returns today or one of the next six days, with the time of day of `currentDate`.
std::optional<DateTime> EventsScheduleConfig::GetNextEventStartDate(DateTime currentDate) const
{
    constexpr int DaysInWeek = 7;
    for (int days = 0; days < DaysInWeek; days++)
    {
        const DateTime date = currentDate + TimeSpan::FromDays(days);
        if (!GetPossibleEventsForWeekday(date.DayOfWeek()).empty())
            return date;
    }
    return std::nullopt;
}

bool EventsScheduleConfig::IsEventScheduledOnDay(std::string_view eventId, Base::DayOfWeek dayOfWeek) const
{
    return HasEvent(GetPossibleEventsForWeekday(dayOfWeek), eventId);
}

bool EventsScheduleConfig::IsEventAtAnySchedule(std::string_view eventId) const
{
    return std::any_of(LimitedTimeModeWeeklyRotation.begin(), LimitedTimeModeWeeklyRotation.end(),
        [eventId](const auto& day) { return HasEvent(day->EventTemplates, eventId); });
}

}
