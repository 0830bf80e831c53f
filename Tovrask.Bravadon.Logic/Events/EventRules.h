#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct EventBaseData;
struct EventsData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
// A player without events has none in progress.
Ref<Data::EventBaseData> GetEventInProgress(const Ref<Data::EventsData>& events); // Null for none.
bool IsDungeonEventInProgress(const Ref<Data::EventsData>& events);
bool IsIncursionEvent(const Data::EventBaseData* event); // Its opponents are always the same ones.

void CompleteEventWithVictory(Data::PlayerUserData& player, Data::EventBaseData& event);
}
