#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct DungeonEventData;
struct DungeonMoveData;
struct EventBaseData;
struct EventHistoryData;
struct EventsData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentHandler;

// Returns the daily events, the dungeon and the limited-time events, in this order.
std::vector<Ref<Data::EventBaseData>> GetAllEvents(const Ref<Data::EventsData>& events);
// Null for an unknown guid.
Ref<Data::EventBaseData> TryGetEventData(const Ref<Data::EventsData>& events, std::string_view guid);

// If the events are null, no event is in progress.
Ref<Data::EventBaseData> GetEventInProgress(const Ref<Data::EventsData>& events); // Null if no event is in progress.
bool IsDungeonEventInProgress(const Ref<Data::EventsData>& events);
bool IsIncursionEvent(const Data::EventBaseData* event); // true if the event has its own, fixed opponents

bool IsLastDungeonStage(const Data::DungeonEventData* dungeon, const Data::DungeonMoveData* move);
bool IsDungeonWon(const Data::DungeonEventData& dungeon); // false again after the tokens were paid
bool CanEnterEvent(const Data::EventBaseData* event);

// An event without an end date ends with the day.
std::optional<DateTime> GetEndTime(const Data::EventBaseData& event, const Data::PlayerUserData& player);

// Some events cost energy, which comes back with time.
bool CanRepeatEvent(const Data::EventBaseData& event);
void SpendEnergy(Data::EventBaseData& event);
void IncreaseEnergy(Data::EventBaseData& event);

// A modifier that an event has drawn is not drawn for the next three events of the same kind. Call UpdateEventHistory
// after creating each event. GetEventHistoryData creates a missing history.
Ref<Data::EventHistoryData> GetEventHistoryData(Data::EventsData& events, const std::string& id);
void AddModifierCooldown(Data::EventHistoryData& history, const std::string& cooldownId);
void UpdateEventHistory(Data::EventHistoryData& history);

void ExitEventInProgress(Data::PlayerUserData& player, TournamentHandler& tournaments);
void SetEventCompleted(Data::EventBaseData& event, Data::PlayerUserData& player, bool hasWon); // Updates quests, too.
void CompleteEventWithVictory(Data::PlayerUserData& player, Data::EventBaseData& event);

}
