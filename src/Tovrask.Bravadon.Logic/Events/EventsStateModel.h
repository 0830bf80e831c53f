#pragma once

#include "Tovrask.Bravadon.Logic/Events/EventsUnlockModel.h"

namespace Tovrask::Bravadon::Config
{
struct EventsCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct EventBaseData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Returns the pictures and texts of an event. For an unknown id, returns those of a daily challenge.
const Config::EventsCatalogEntry& GetEventCreative(const Config::Catalogs& catalogs, const std::string& creativeId);

enum class EventCellType
{
    Daily,
    Dungeon,
    LimitedTimeMode,
};

struct EventCellData
{
    std::string EventCreativeId;
    EventCellType CellType{};
    Ref<Data::EventBaseData> EventData; // null for the placeholder of a kind that has no event now
    std::optional<DateTime> TimerDate;
    bool IsLocked = false;

    bool IsDisabled() const { return !EventData; }
};

// The list of events. Events that can be played come first, placeholders last.
class EventsStateModel
{
public:
    EventsStateModel(const ApplicationContext& application, const UserContext& user);

    void Refresh();
    int GetCountOfEvents() const { return static_cast<int>(eventCells.size()); }
    const EventCellData& GetEventCellDataByIndex(int index) const { return At(eventCells, index); }
    void MarkEventsScreenAsSeenByUser();

    // Returns null if the event is not a horde, or if the player has not played against the horde yet.
    std::optional<TimeSpan> GetBestSurvivalTime(const EventCellData& cell) const;

private:
    void AddDailyCells();
    void AddDungeonCell();
    void AddLimitedTimeCells();

    const ApplicationContext& application;
    const UserContext& user;
    const EventsUnlockModel eventsUnlockModel;
    std::vector<EventCellData> eventCells;
};

}
