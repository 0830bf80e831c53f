#include "Tovrask.Bravadon.Data/Events/EventsData.h"

#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

namespace Tovrask::Bravadon::Data
{

ENUM(EventState,
    VALUE(Upcoming, "upcoming"),
    VALUE(Active, "active"),
    VALUE(Completed, "completed"),
    VALUE(InProgress, "inProgress"))

RECORD(EventBaseData, Record,
    FIELD(Guid),
    FIELD(State),
    FIELD(EventCreativeId),
    FIELD(EventId),
    FIELD(StartDate),
    FIELD(EndDate),
    FIELD(NumberOfTries),
    FIELD(HasEventEnded),
    FIELD(AmountOfTokenReward),
    FIELD(EventMaximumEnergyValue),
    FIELD(EnergyResetTimeSpanInMinutes),
    FIELD(NextEnergyResetTime),
    FIELD(CurrentEnergyValue),
    FIELD(RestoreEnergyPrice),
    FIELD(WasUserStateSent))

RECORD(EventHistoryData, Record,
    FIELD(Id),
    FIELD(ModifierCooldowns))

RECORD(EventsData, Record,
    FIELD(EventInProgress),
    FIELD(LastEventInProgress),
    FIELD(DailyEvents),
    FIELD(DungeonEvent),
    FIELD(LimitedTimeModeEvents),
    FIELD(EventsHistory),
    FIELD(ShowEventsNotificationOnHome),
    FIELD(DidOpenEventsScreen),
    FIELD(DidShowIncursionEventTooltip),
    FIELD(UnpaidPrestige))

RECORD(EventData, EventBaseData,
    FIELD(ChestRewardId),
    FIELD(TournamentParameters),
    FIELD(OpponentsGenerationId),
    FIELD(Opponents),
    FIELD(DraftSeed),
    FIELD(DraftRerolls))

}
