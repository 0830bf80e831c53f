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

// Daily ones, the dungeon, limited-time ones.
std::vector<Ref<Data::EventBaseData>> GetAllEvents(const Ref<Data::EventsData>& events);
Ref<Data::EventBaseData> TryGetEventData(const Ref<Data::EventsData>& events, std::string_view guid); // Null for none.

// A player without events has none in progress.
Ref<Data::EventBaseData> GetEventInProgress(const Ref<Data::EventsData>& events); // Null for none.
bool IsDungeonEventInProgress(const Ref<Data::EventsData>& events);
bool IsIncursionEvent(const Data::EventBaseData* event); // Its opponents are always the same ones.

bool IsLastDungeonStage(const Data::DungeonEventData* dungeon, const Data::DungeonMoveData* move);
bool IsDungeonWon(const Data::DungeonEventData& dungeon); // Its tokens are still owed.
bool CanEnterEvent(const Data::EventBaseData* event);

// One without an end of its own ends with the day.
std::optional<DateTime> GetEndTime(const Data::EventBaseData& event, const Data::PlayerUserData& player);

// Some events cost energy, which comes back with time.
bool CanRepeatEvent(const Data::EventBaseData& event);
void SpendEnergy(Data::EventBaseData& event);
void IncreaseEnergy(Data::EventBaseData& event);

// A modifier that an event has drawn rests for the next three events of its kind. Update after each.
Ref<Data::EventHistoryData> GetEventHistoryData(Data::EventsData& events, const std::string& id);
void AddModifierCooldown(Data::EventHistoryData& history, const std::string& cooldownId);
void UpdateEventHistory(Data::EventHistoryData& history);

void ExitEventInProgress(Data::PlayerUserData& player, TournamentHandler& tournaments);
void SetEventCompleted(Data::EventBaseData& event, Data::PlayerUserData& player, bool hasWon); // Counts for quests.
void CompleteEventWithVictory(Data::PlayerUserData& player, Data::EventBaseData& event);

}
