#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Plays instead of the player, whose saved game stays as it is: leads this army, has its hero, has all champions at
// the level of its first one, and needs no tutorial.
Ref<Data::PlayerUserData> MakeGuest(
    const Data::PlayerUserData& player, Ref<Data::ArmyData> army, const ApplicationContext& application);

}
