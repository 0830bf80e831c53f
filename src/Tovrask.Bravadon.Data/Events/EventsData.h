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
    std::string EventCreativeId; // Look and texts.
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
    std::optional<int> DraftSeed; // From the draft's opening until a battle was fought with it.
    int DraftRerolls = 0;         // since that seed
    RECORD_TYPE

    explicit EventData(EventState state = EventState::Upcoming) : EventBaseData(state) {}
};

// For how many events each modifier has rested. One that rests is not drawn.
struct EventHistoryData : Record
{
    std::string Id;
    Map<std::string, int> ModifierCooldowns;
    RECORD_TYPE
};

struct EventsData : Record
{
    std::string EventInProgress; // Guids.
    std::string LastEventInProgress;
    List<Ref<EventData>> DailyEvents;
    Ref<DungeonEventData> DungeonEvent;
    List<Ref<EventData>> LimitedTimeModeEvents;
    List<Ref<EventHistoryData>> EventsHistory;
    bool ShowEventsNotificationOnHome = false;
    bool DidOpenEventsScreen = false;
    bool DidShowIncursionEventTooltip = false;
    std::optional<int> UnpaidPrestige; // From the end of a dungeon or a horde until the reward track has paid it.
    RECORD_TYPE

    // Of this run of the game.
    List<std::string> PendingEndedEvents; // Looks of dungeons whose end is still to be shown.
    bool SkipDungeonBattles = false;      // For developers: the results are drawn at random.
};

}
