#include "Tovrask.Bravadon.Logic/Events/EventsUpdater.h"

#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonEventGenerator.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventGenerator.h"
#include "Tovrask.Bravadon.Logic/Events/EventResultModels.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/GuardOnce.h"
#include "Tovrask.Bravadon.Logic/Resetters/ResetCalculators.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace BackendConfigs;
using namespace Data;

namespace
{

DateTime Today() { return DailyTimerResetCalculator::GetBeginningOfTheDay(DateTime::UtcNow()); }

bool IsStillScheduled(
    const EventData& event, const EventsScheduleConfig& schedule, const std::optional<UpcomingEvent>& next)
{
    if (!event.StartDate || (next && *event.StartDate > next->Day))
        return false;
    return event.EventId.empty() || schedule.IsEventScheduledOnDay(event.EventId, event.StartDate->DayOfWeek());
}

// Returns whether the player has won a battle without getting the rewards yet.
bool HasUnpaidRewards(const DungeonEventData& dungeon)
{
    const Ref<DungeonMoveData>& move = dungeon.LastDungeonMoveData;
    return IsDungeonWon(dungeon) || (move && move->AreRewardsPending);
}

// The new dungeon may allow less energy than the previous one, because the backend can change the maximum.
void CarryEnergyOver(const DungeonEventData& from, DungeonEventData& to)
{
    to.CurrentEnergyValue = std::min(from.CurrentEnergyValue, to.EventMaximumEnergyValue);
    if (!to.IsFullEnergy())
        to.NextEnergyResetTime = from.NextEnergyResetTime.value_or(DateTime::UtcNow() + to.GetEnergyResetTimeSpan());
}

}

EventsUpdater::EventsUpdater(const ApplicationContext& application, const UserContext& user)
    : application(application), user(user), unlocks(user, application.Catalogs, application.Configurations)
{
}

void EventsUpdater::Reset()
{
    ResetDaily();
    GuardOnce([this] { TrySetupDungeonEvent(); });
}

void EventsUpdater::ResetDaily()
{
    GuardOnce([this] { UpdateDailyEvents(); });
    GuardOnce([this] { UpdateLimitedTimeModeEvents(); });
}

void EventsUpdater::ResetOnStartup()
{
    GuardOnce([this] { EndDungeonEventIfOver(); });
    CleanupObsoleteActiveEvent();
}

void EventsUpdater::CleanupObsoleteActiveEvent()
{
    PlayerUserData& player = *user.CurrentPlayer();
    // The player may still be in an event that no longer exists.
    if (!GetEventInProgress(player.Events))
        ExitEventInProgress(player, application.Tournament.Handler);
}

void EventsUpdater::ForceLimitedTimeEvent(const std::string& eventId)
{
    const Ref<EventData> forcedEvent = TryGenerateEvent(eventId, Today());
    EventsData& events = PlayerEvents();
    // The player can still finish the event in progress.
    events.LimitedTimeModeEvents.RemoveIf([&](const auto& event) { return event->Guid != events.EventInProgress; });
    if (!forcedEvent) // The id is unknown. The next reset plans an event again.
        return;

    forcedEvent->State = EventState::Active;
    events.LimitedTimeModeEvents.Add(forcedEvent);
}

void EventsUpdater::UpdateDailyEvents()
{
    if (!unlocks.AreDailyChallengesUnlockedThroughPersistence())
        return;

    Events& events = PlayerEvents().DailyEvents;
    RemoveEndedEvents(events);
    if (!events.empty())
        return;

    const auto row = DrawRow(application.Configurations.Get(&CdnItemConfigs::EventsScheduleConfig)->DailyEvents);
    if (!row) // The schedule has no daily events.
        return;

    if (const Ref<EventData> event = TryGenerateEvent(row->Id, Today()))
    {
        event->State = EventState::Active;
        events.Add(event);
    }
}

void EventsUpdater::UpdateLimitedTimeModeEvents()
{
    if (!unlocks.AreLimitedTimeModesUnlockedThroughPersistence())
        return;

    const EventsScheduleConfig& schedule = *application.Configurations.Get(&CdnItemConfigs::EventsScheduleConfig);
    const std::optional<UpcomingEvent> next = unlocks.GetUpcomingLimitedTimeEvent(schedule);
    Events& events = PlayerEvents().LimitedTimeModeEvents;
    // The backend may have changed the schedule since an event was planned.
    events.RemoveIf([&](const auto& event)
        { return event->State == EventState::Upcoming && !IsStillScheduled(*event, schedule, next); });
    RemoveEndedEvents(events);

    if (events.empty() && next)
    {
        // `next` is an event on this weekday, so the row is never null.
        const auto row = DrawRow(schedule.GetPossibleEventsForWeekday(next->Day.DayOfWeek()));
        if (const Ref<EventData> event = TryGenerateEvent(row->Id, next->Day))
            events.Add(event);
    }
    ActivateUpcomingLimitedTimeModeEvents();
}

// An event in progress stays in the list until the player leaves it.
void EventsUpdater::RemoveEndedEvents(Events& events) const
{
    const DateTime now = DateTime::UtcNow();
    for (const Ref<EventData>& event : events)
    {
        const bool isOver = event->EndDate && *event->EndDate < now;
        // If the clock was wrong at the start of the event, the end date is wrong, too.
        const bool hasWrongDates = event->State != EventState::Upcoming && HasBegunAtWrongDate(event->StartDate);
        if (isOver || hasWrongDates)
            event->HasEventEnded = true;
    }

    const std::string& eventInProgress = PlayerEvents().EventInProgress;
    events.RemoveIf([&](const auto& event) { return event->HasEventEnded && event->Guid != eventInProgress; });
}

void EventsUpdater::ActivateUpcomingLimitedTimeModeEvents() const
{
    for (const Ref<EventData>& event : PlayerEvents().LimitedTimeModeEvents)
        if (event->State == EventState::Upcoming && event->StartDate && *event->StartDate < DateTime::UtcNow())
            event->State = EventState::Active;
}

// Creates an event for one game day, or returns null for an unknown template. An event that begins now lasts at least
// until the player's next daily reset. If the player has travelled west, this reset may come after the end of the day.
Ref<EventData> EventsUpdater::TryGenerateEvent(const std::string& templateId, DateTime startDate) const
{
    const auto config =
        application.Configurations.Get(&CdnItemConfigs::EventTemplatesConfig)->GetConfigById(templateId);
    if (!config)
        return nullptr;

    const Ref<EventData> event = GenerateEvent(*config, *user.CurrentPlayer(), application.Catalogs);
    event->StartDate = startDate;
    event->EndDate = DailyTimerResetCalculator::GetEndOfTheDay(startDate);
    if (startDate <= DateTime::UtcNow())
        event->EndDate = std::max(event->EndDate, user.CurrentPlayer()->NextDailyRewardResetTime);
    return event;
}

void EventsUpdater::TrySetupDungeonEvent()
{
    const PlayerUserData& player = *user.CurrentPlayer();
    if (IsDungeonEventInProgress(player.Events))
        return;

    EndDungeonEventIfOver();
    const Ref<DungeonEventData> previous = player.Events->DungeonEvent;
    if (previous && !previous->Completed()) // The player can still play this dungeon.
        return;

    const Ref<DungeonEventConfig>& config = application.Configurations.Get(&CdnItemConfigs::DungeonEventConfig);
    const Ref<DungeonCycleConfig> cycle = DungeonCycle();
    if (!config || !IsDungeonCycleActive(cycle.Get()) || !unlocks.IsDungeonUnlockedThroughPersistence())
        return;

    const Ref<DungeonEventData> dungeon = GenerateDungeonEvent(*config, *cycle, player, application.Catalogs);
    if (previous)
        CarryEnergyOver(*previous, *dungeon);
    player.Events->DungeonEvent = dungeon;
}

void EventsUpdater::EndDungeonEventIfOver()
{
    PlayerUserData& player = *user.CurrentPlayer();
    const Ref<DungeonEventData> dungeon = player.Events->DungeonEvent;
    // Without the backend's answer, there is no cycle, so that each dungeon would seem to be over.
    const bool hasBackendAnswered = application.Configurations.InitializationConfig != nullptr;
    if (!hasBackendAnswered || !ShouldEnd(dungeon.Get(), DungeonCycle().Get()))
        return;

    if (IsDungeonEventInProgress(player.Events))
    {
        if (HasUnpaidRewards(*dungeon)) // The dungeon's screen will pay these rewards.
            return;
        if (dungeon->Completed()) // The game was closed before the player got the reward of the whole dungeon.
            TakeEventReward(player, application);
        else
            ExitEventInProgress(player, application.Tournament.Handler);
    }
    player.Events->DungeonEvent = nullptr;
    // The home screen announces the end of these dungeons. The list may already contain this kind of dungeon.
    if (!player.Events->PendingEndedEvents.Contains(dungeon->EventCreativeId))
        player.Events->PendingEndedEvents.Add(dungeon->EventCreativeId);
    OnEventEnded.Raise(dungeon);
}

Ref<DungeonCycleConfig> EventsUpdater::DungeonCycle() const
{
    return GetDungeonCycleConfig(application.Configurations.InitializationConfig.Get());
}

EventsData& EventsUpdater::PlayerEvents() const { return *user.CurrentPlayer()->Events; }

}
