#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct GameTaskData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// Daily, weekly and guild quests. Before the first daily ones there are none.
List<Ref<Data::GameTaskData>> GetAllActiveQuests(const Data::PlayerUserData& player);

// For each chest whose contents are granted, also when the player skips its screen.
void UpdateOpenChestGameTasks(const Data::PlayerUserData& player);

}
