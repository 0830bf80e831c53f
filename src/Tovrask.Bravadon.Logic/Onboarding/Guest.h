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

// Creates a player who plays in place of the real one, so that the real saved game stays as it is. This guest leads the
// army, has its hero, and needs no tutorial. The guest has all champions, at the level of the army's first one.
Ref<Data::PlayerUserData> MakeGuest(
    const Data::PlayerUserData& player, Ref<Data::ArmyData> army, const ApplicationContext& application);

}
