#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
enum class EventState;
}

namespace Tovrask::Bravadon::Storage
{

struct ArmyDeckDocument;
struct CurrencyDocument;
struct DungeonEventDocument;
struct TournamentOpponentDocument;
struct TournamentParametersDocument;

struct EventBaseDocument : Record
{
    std::string Guid;
    Data::EventState State{};
    std::string EventCreativeId;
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
    Ref<CurrencyDocument> RestoreEnergyPrice;
    bool WasUserStateSent = false;
    RECORD_TYPE
};

// A daily or limited-time event.
struct EventDocument : EventBaseDocument
{
    std::string ChestRewardId;
    Ref<TournamentParametersDocument> TournamentParameters;
    std::string OpponentsGenerationId;
    List<Ref<TournamentOpponentDocument>> Opponents;
    std::optional<int> DraftSeed;
    int DraftRerolls = 0;
    RECORD_TYPE
};

struct EventHistoryDocument : Record
{
    std::string Id;
    Map<std::string, int> ModifierCooldowns;
    RECORD_TYPE
};

struct EventsDocument : Record
{
    std::string EventInProgress;
    std::string LastEventInProgress;
    List<Ref<EventDocument>> Events;
    Ref<DungeonEventDocument> DungeonEvent;
    List<Ref<EventDocument>> LimitedTimeModeEvents;
    List<Ref<EventHistoryDocument>> EventsHistory;
    bool ShowEventsPopupOnHome = false;
    bool DidOpenEventsScreen = false;
    bool DidShowIncursionEventTooltip = false;
    std::optional<int> UnpaidPrestige;

    // Saved only by versions before 1.3.0. The upgrade to 1.3.0 reads it.
    Ref<ArmyDeckDocument> BenchedArmyDeck;
    RECORD_TYPE
};

}
