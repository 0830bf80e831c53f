#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

struct CurrencyData;
struct DungeonEventData;
struct TournamentOpponentData;
struct TournamentParametersData;

enum class EventState
{
    Upcoming,
    Active,
    Completed,
    InProgress,
};
ENUM_TYPE(EventState)

struct EventBaseData : Record
{
    std::string Guid;
    EventState State = EventState::Upcoming;
    std::string EventCreativeId; // decides which pictures and texts the event has
    std::string EventId;
    std::optional<DateTime> StartDate;
    std::optional<DateTime> EndDate;
    int NumberOfTries = 0;
    bool HasEventEnded = false;
    int AmountOfTokenReward = 0;
    int EventMaximumEnergyValue = 0;
    int EnergyResetTimeSpanInMinutes = 0;
    std::optional<DateTime> NextEnergyResetTime;
    int CurrentEnergyValue = 0;
    Ref<CurrencyData> RestoreEnergyPrice;
    bool WasUserStateSent = false;
    RECORD_TYPE

    bool Completed() const { return State == EventState::Completed; }
    bool IsFullEnergy() const { return EventMaximumEnergyValue == CurrentEnergyValue; }
    TimeSpan GetEnergyResetTimeSpan() const { return TimeSpan(0, EnergyResetTimeSpanInMinutes, 0); }

protected:
    explicit EventBaseData(EventState state) : State(state) {}
};

// A daily or limited-time event.
struct EventData : EventBaseData
{
    std::string ChestRewardId;
    Ref<TournamentParametersData> TournamentParameters;
    std::string OpponentsGenerationId;
    List<Ref<TournamentOpponentData>> Opponents;
    std::optional<int> DraftSeed; // null until the draft opens, and again after the first battle with the drafted army
    int DraftRerolls = 0;         // the number of rerolls since the seed was set
    RECORD_TYPE

    explicit EventData(EventState state = EventState::Upcoming) : EventBaseData(state) {}
};

// The keys of ModifierCooldowns are modifiers that were drawn recently and cannot be drawn again yet. The values count
// the events since then.
struct EventHistoryData : Record
{
    std::string Id;
    Map<std::string, int> ModifierCooldowns;
    RECORD_TYPE
};

struct EventsData : Record
{
    std::string EventInProgress; // EventInProgress and LastEventInProgress are the Guids of events.
    std::string LastEventInProgress;
    List<Ref<EventData>> DailyEvents;
    Ref<DungeonEventData> DungeonEvent;
    List<Ref<EventData>> LimitedTimeModeEvents;
    List<Ref<EventHistoryData>> EventsHistory;
    bool ShowEventsNotificationOnHome = false;
    bool DidOpenEventsScreen = false;
    bool DidShowIncursionEventTooltip = false;
    // prestige for a finished dungeon or horde; null after the reward track has paid it
    std::optional<int> UnpaidPrestige;
    RECORD_TYPE

    // Only for this run of the game, not saved.
    List<std::string> PendingEndedEvents; // EventCreativeIds of dungeons whose end has not been shown yet.
    bool SkipDungeonBattles = false;      // For developers: the results are drawn at random.
};

}
