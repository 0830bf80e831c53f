#include "Tovrask.Bravadon.Storage/Events/EventsDocument.h"

#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Storage/Armies/ArmyDecksDocument.h"
#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"
#include "Tovrask.Bravadon.Storage/Dungeons/DungeonEventDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentParametersDocument.h"

namespace Tovrask::Bravadon::Storage
{

RECORD(EventBaseDocument, Record,
    FIELD(Guid, "guid"),
    FIELD(State, "s"),
    FIELD(EventCreativeId, "eCId"),
    FIELD(EventId, "eId"),
    FIELD(StartDate, "sD"),
    FIELD(EndDate, "eD"),
    FIELD(NumberOfTries, "nOTs"),
    FIELD(HasEventEnded, "hEE"),
    FIELD(AmountOfTokenReward, "aOTR"),
    FIELD(EventMaximumEnergyValue, "eMEv"),
    FIELD(EnergyResetTimeSpanInMinutes, "eRTs"),
    FIELD(NextEnergyResetTime, "nWRT"),
    FIELD(CurrentEnergyValue, "cEv"),
    FIELD(RestoreEnergyPrice, "rEp"),
    FIELD(WasUserStateSent, "wUSs"))

RECORD(EventDocument, EventBaseDocument,
    FIELD(ChestRewardId, "cRId"),
    FIELD(TournamentParameters, "tPs"),
    FIELD(OpponentsGenerationId, "oGId"),
    FIELD(Opponents, "os"),
    FIELD(DraftSeed, "dS"),
    FIELD(DraftRerolls, "dR"))

RECORD(EventHistoryDocument, Record,
    FIELD(Id, "id"),
    FIELD(ModifierCooldowns, "mCs"))

RECORD(EventsDocument, Record,
    FIELD(EventInProgress, "eIP"),
    FIELD(LastEventInProgress, "lEIP"),
    FIELD(Events, "aEs"),
    FIELD(DungeonEvent, "dE"),
    FIELD(LimitedTimeModeEvents, "lTMEs"),
    FIELD(EventsHistory, "eH"),
    FIELD(ShowEventsPopupOnHome, "sEPH"),
    FIELD(DidOpenEventsScreen, "dOES"),
    FIELD(DidShowIncursionEventTooltip, "dSIET"),
    FIELD(UnpaidPrestige, "uP"),
    FIELD(BenchedArmyDeck, "bAD"))

}
