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

// Returns the look and the texts of an event. An event that this version does not know looks like a daily challenge.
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

    std::optional<TimeSpan> GetBestSurvivalTime(const EventCellData& cell) const; // only for a horde that was played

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
