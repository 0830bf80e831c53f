#include "Tovrask.Bravadon.Logic/Events/EventsStateModel.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventsScheduleConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Events/EventsCatalog.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"

namespace Tovrask::Bravadon::Logic
{

using BackendConfigs::CdnItemConfigs;
using namespace Data;

namespace
{

constexpr const char* DailyCreativeId = "EventsDice";

// Cells with a smaller number come first: events that can be played come before others, and placeholders come last.
int GetSortOrderForEventsHub(const EventCellData& cell)
{
    if (cell.IsDisabled())
        return 5;

    switch (cell.EventData->State)
    {
    case EventState::InProgress:
        return 1;
    case EventState::Active:
        return 2;
    case EventState::Upcoming:
        return 3;
    default:
        return 4;
    }
}

// The card of a completed event counts down to the next event of the same kind, if that event has a date.
EventCellData GetCellForEvent(const Ref<EventBaseData>& event, EventCellType type, std::optional<DateTime> nextOfKind)
{
    const std::optional<DateTime> date = event->State == EventState::Upcoming ? event->StartDate : event->EndDate;
    return {event->EventCreativeId, type, event, event->Completed() ? nextOfKind : date};
}

}

const Config::EventsCatalogEntry& GetEventCreative(const Config::Catalogs& catalogs, const std::string& creativeId)
{
    const Config::EventsCatalogEntry* entry = catalogs.EventsCatalog->GetEntry(creativeId);
    return Need(entry ? entry : catalogs.EventsCatalog->GetEntry(DailyCreativeId));
}

EventsStateModel::EventsStateModel(const ApplicationContext& application, const UserContext& user)
    : application(application), user(user), eventsUnlockModel(user, application.Catalogs, application.Configurations)
{
}

void EventsStateModel::Refresh()
{
    eventCells.clear();
    AddDailyCells();
    AddDungeonCell();
    AddLimitedTimeCells();
    std::ranges::stable_sort(eventCells, {}, GetSortOrderForEventsHub);
}

void EventsStateModel::MarkEventsScreenAsSeenByUser() { user.CurrentPlayer()->Events->DidOpenEventsScreen = true; }

std::optional<TimeSpan> EventsStateModel::GetBestSurvivalTime(const EventCellData& cell) const
{
    const int seconds = user.CurrentPlayer()->Statistics->ZombieSurvivalBestTimeInSeconds;
    if (seconds <= 0) // The player has not played this mode yet.
        return std::nullopt;

    const auto* event = dynamic_cast<const EventData*>(cell.EventData.Get());
    if (!event || !IsZombieSurvivalTournament(*event->TournamentParameters, *application.Catalogs.TournamentsCatalog))
        return std::nullopt;
    return TimeSpan::FromSeconds(seconds);
}

void EventsStateModel::AddDailyCells()
{
    const PlayerUserData& player = *user.CurrentPlayer();
    for (const Ref<EventData>& event : player.Events->DailyEvents)
        eventCells.push_back(GetCellForEvent(event, EventCellType::Daily, player.NextDailyRewardResetTime));

    if (player.Events->DailyEvents.empty()) // A placeholder is shown instead.
        eventCells.push_back({.EventCreativeId = DailyCreativeId,
            .CellType = EventCellType::Daily,
            .IsLocked = !eventsUnlockModel.AreDailyChallengesUnlockedThroughPersistence()});
}

void EventsStateModel::AddDungeonCell()
{
    if (const Ref<DungeonEventData> dungeon = user.CurrentPlayer()->Events->DungeonEvent)
    {
        eventCells.push_back(GetCellForEvent(dungeon, EventCellType::Dungeon, /*nextOfKind=*/std::nullopt));
        return;
    }

    // A placeholder is shown until the next dungeon begins.
    eventCells.push_back({
        .EventCreativeId = application.Configurations.Get(&CdnItemConfigs::DungeonEventConfig)->EventCreativeId,
        .CellType = EventCellType::Dungeon,
        .IsLocked = !eventsUnlockModel.IsDungeonUnlockedThroughPersistence(),
    });
}

void EventsStateModel::AddLimitedTimeCells()
{
    const auto& schedule = *application.Configurations.Get(&CdnItemConfigs::EventsScheduleConfig);
    const List<Ref<EventData>>& events = user.CurrentPlayer()->Events->LimitedTimeModeEvents;
    for (const Ref<EventData>& event : events)
    {
        const auto nextOfKind = event->EndDate ? schedule.GetNextEventStartDate(*event->EndDate) : std::nullopt;
        eventCells.push_back(GetCellForEvent(event, EventCellType::LimitedTimeMode, nextOfKind));
    }

    const std::optional<UpcomingEvent> next = eventsUnlockModel.GetUpcomingLimitedTimeEvent(schedule);
    if (events.empty() && next) // A placeholder announces the next event.
        eventCells.push_back({.EventCreativeId = next->Id,
            .CellType = EventCellType::LimitedTimeMode,
            .TimerDate = next->Day,
            .IsLocked = true});
}

}
