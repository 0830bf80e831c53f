#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct GameTaskData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Returns the daily, weekly and guild quests. The list is empty before the player gets the first daily quests.
List<Ref<Data::GameTaskData>> GetAllActiveQuests(const Data::PlayerUserData& player);

// Must be called for each chest whose contents are granted, even if the player skips its screen.
void UpdateOpenChestGameTasks(const Data::PlayerUserData& player);

}
