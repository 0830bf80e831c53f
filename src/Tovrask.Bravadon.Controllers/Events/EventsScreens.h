#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/Events/ZombieApocalypseResultsModel.h"

namespace Tovrask::Bravadon::Data
{
struct EventBaseData;
}

namespace Tovrask::Bravadon::Controllers
{

struct EventsStateArgs
{
    bool IsInUnlockFlow = false; // If true, the active events are highlighted.
};
State NewEventsState(Context& context, EventsStateArgs args = {});

struct EventsPopupStateArgs
{
    Ref<Data::EventBaseData> SelectedEventData;
    bool HidePlayButton = false;
    bool AddEventCompletedBqEvent = false; // for analytics
};
State NewEventsPopupState(Context& context, EventsPopupStateArgs args);
State NewRestoreEventEnergyPopupState(Context& context, Ref<Data::EventBaseData> event);

// The screens at the end of an event.
State NewEventEndedPopupState(Context& context, std::string eventCreativeId);
State NewEventGameOverState(Context& context, Ref<Data::EventBaseData> event);
State NewEventTokenRewardState(Context& context, Ref<Data::EventBaseData> event);
State NewZombieApocalypseResultsState(Context& context, Logic::ZombieApocalypseRun run);

}
