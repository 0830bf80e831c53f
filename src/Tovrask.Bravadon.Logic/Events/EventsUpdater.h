#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct DungeonCycleConfig;
}

namespace Tovrask::Bravadon::Data
{
struct EventBaseData;
struct EventData;
struct EventsData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Keeps the current player's events in step with the clock: one daily event, one of the limited-time modes, and the
// dungeon of the backend's cycle. An error is reported and stops no other kind; an unknown template makes no event, and
// nobody is told.
class EventsUpdater
{
public:
    EventsUpdater(const ApplicationContext& application, const UserContext& user);

    Event<Ref<Data::EventBaseData>> OnEventEnded; // Only of dungeons.

    void Reset();
    void ResetDaily();
    void ResetOnStartup();

    void CleanupObsoleteActiveEvent();                      // Leaves the event in progress when it is gone.
    void ForceLimitedTimeEvent(const std::string& eventId); // For today, in the place of the planned one.

private:
    using Events = List<Ref<Data::EventData>>;

    void UpdateDailyEvents();
    void UpdateLimitedTimeModeEvents();
    void RemoveEndedEvents(Events& events) const;
    void ActivateUpcomingLimitedTimeModeEvents() const;
    Ref<Data::EventData> TryGenerateEvent(const std::string& templateId, DateTime startDate) const;

    void TrySetupDungeonEvent();
    void EndDungeonEventIfOver();
    Ref<BackendConfigs::DungeonCycleConfig> DungeonCycle() const;

    Data::EventsData& PlayerEvents() const;

    const ApplicationContext& application;
    const UserContext& user;
    const EventsUnlockModel unlocks;
};

}
