#include "Tovrask.Bravadon.Logic/Events/EventRules.h"

#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Quests/GameTaskData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Quests/QuestRules.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHandler.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

namespace
{

constexpr const char* MainDeck = "main";
constexpr int EventsInCooldown = 3;

bool NeedsEnergy(const EventBaseData& event) { return event.EventMaximumEnergyValue > 0; }

}

std::vector<Ref<EventBaseData>> GetAllEvents(const Ref<EventsData>& events)
{
    std::vector<Ref<EventBaseData>> all;
    if (!events)
        return all;

    all.assign(events->DailyEvents.begin(), events->DailyEvents.end());
    if (events->DungeonEvent)
        all.push_back(events->DungeonEvent);
    all.insert(all.end(), events->LimitedTimeModeEvents.begin(), events->LimitedTimeModeEvents.end());
    return all;
}

Ref<EventBaseData> TryGetEventData(const Ref<EventsData>& events, std::string_view guid)
{
    for (const Ref<EventBaseData>& event : GetAllEvents(events))
        if (event->Guid == guid)
            return event;
    return nullptr;
}

Ref<EventBaseData> GetEventInProgress(const Ref<EventsData>& events)
{
    return events && !events->EventInProgress.empty() ? TryGetEventData(events, events->EventInProgress) : nullptr;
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

// Returns whether the move leads to the last island of the dungeon.
bool IsLastDungeonStage(const DungeonEventData* dungeon, const DungeonMoveData* move)
{
    if (!dungeon || !move || dungeon->Map->Blocks.back()->BlockId != move->BlockIdTo)
        return false;

    return FindLastNode(*dungeon->Map->Blocks.back())->Id == move->NodeIdTo;
}

bool IsDungeonWon(const DungeonEventData& dungeon)
{
    const Ref<DungeonMoveData>& move = dungeon.LastDungeonMoveData;
    return IsLastDungeonStage(&dungeon, move.Get()) && move->State == DungeonNodeState::Won;
}

bool CanEnterEvent(const EventBaseData* event)
{
    return event && !event->HasEventEnded &&
           (event->State == EventState::Active || event->State == EventState::InProgress);
}

std::optional<DateTime> GetEndTime(const EventBaseData& event, const PlayerUserData& player)
{
    return event.EndDate ? event.EndDate : player.NextDailyRewardResetTime;
}

bool CanRepeatEvent(const EventBaseData& event) { return !NeedsEnergy(event) || event.CurrentEnergyValue > 0; }

void SpendEnergy(EventBaseData& event)
{
    if (!NeedsEnergy(event))
        return;
    if (!CanRepeatEvent(event))
        throw NotSupportedException(
            "Energy is going into the negatives! This shouldn't be possible, check if event is repeatable first");

    --event.CurrentEnergyValue;
    if (!event.NextEnergyResetTime) // The energy was full, so no countdown was running.
        event.NextEnergyResetTime = DateTime::UtcNow() + event.GetEnergyResetTimeSpan();
}

void IncreaseEnergy(EventBaseData& event)
{
    if (event.CurrentEnergyValue < event.EventMaximumEnergyValue)
        ++event.CurrentEnergyValue;
    if (event.CurrentEnergyValue >= event.EventMaximumEnergyValue)
        event.NextEnergyResetTime.reset();
}

// Creates the history if it is missing.
Ref<EventHistoryData> GetEventHistoryData(EventsData& events, const std::string& id)
{
    for (const auto& history : events.EventsHistory)
        if (history->Id == id)
            return history;

    auto history = New<EventHistoryData>();
    history->Id = id;
    events.EventsHistory.Add(history);
    return history;
}

void AddModifierCooldown(EventHistoryData& history, const std::string& cooldownId)
{
    // Starts at -1, because UpdateEventHistory also counts the event that has drawn the modifier.
    history.ModifierCooldowns[cooldownId] = -1;
}

// Counts a new event. The cooldown of a modifier ends after a certain number of events.
void UpdateEventHistory(EventHistoryData& history)
{
    for (auto [id, eventsSince] : history.ModifierCooldowns)
        ++eventsSince; // `eventsSince` refers to the value in the map.
    history.ModifierCooldowns.RemoveIf(
        [](const std::string&, int eventsSince) { return eventsSince >= EventsInCooldown; });
}

void ExitEventInProgress(PlayerUserData& player, TournamentHandler& tournaments)
{
    if (!player.Events || player.Events->EventInProgress.empty())
        return;

    const Ref<TournamentData> tournament = player.CurrentTournament();
    if (tournament && tournament->Parameters->EventId == player.Events->EventInProgress)
    {
        if (tournament->Step == TournamentStep::Finish)
            tournaments.FinishTournament(tournament);
        else
            tournaments.ForfeitTournament(tournament);
    }
    player.Events->EventInProgress.clear();
    SwitchToArmyDeck(player, MainDeck);
}

void SetEventCompleted(EventBaseData& event, PlayerUserData& player, bool hasWon)
{
    event.State = EventState::Completed;
    for (const Ref<GameTaskData>& quest : GetAllActiveQuests(player))
        quest->OnEventCompleted(hasWon, &event);
}

void CompleteEventWithVictory(PlayerUserData& player, EventBaseData& event)
{
    SetEventCompleted(event, player, true);
    CountWonEvent(player, event);
}

}
