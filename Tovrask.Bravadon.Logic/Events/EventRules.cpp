#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;

Ref<EventBaseData> GetEventInProgress(const Ref<EventsData>& events)
{
    if (!events || events->EventInProgress.empty())
        return nullptr;

    for (const auto& list : {events->DailyEvents, events->LimitedTimeModeEvents})
        for (const Ref<EventData>& event : list)
            if (event->Guid == events->EventInProgress)
                return event;
    return IsDungeonEventInProgress(events) ? events->DungeonEvent : Ref<EventBaseData>();
}

bool IsDungeonEventInProgress(const Ref<EventsData>& events)
{
    return events && events->DungeonEvent && !events->EventInProgress.empty() &&
           events->DungeonEvent->Guid == events->EventInProgress;
}

bool IsIncursionEvent(const EventBaseData* event)
{
    const auto* incursion = dynamic_cast<const EventData*>(event);
    return incursion && incursion->Opponents;
}

void CompleteEventWithVictory(PlayerUserData& player, EventBaseData& event)
{
    event.State = EventState::Completed;
    for (const Ref<GameTaskData>& quest : GetAllActiveQuests(player))
        quest->OnEventCompleted(true, &event);
    CountWonEvent(player, event);
}
}
