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

// Starts and ends the current player's events by the clock: one daily event, one limited-time mode, and the dungeon
// that the backend offers at the moment. If one of these kinds fails, the error is reported and the others are still
// updated. An unknown template creates no event and no error.
class EventsUpdater
{
public:
    EventsUpdater(const ApplicationContext& application, const UserContext& user);

    Event<Ref<Data::EventBaseData>> OnEventEnded; // raised for dungeons only

    void Reset();
    void ResetDaily();
    void ResetOnStartup();

    void CleanupObsoleteActiveEvent(); // If the event in progress no longer exists, the player leaves it.
    void ForceLimitedTimeEvent(const std::string& eventId); // Starts this event today instead of the planned one.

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
