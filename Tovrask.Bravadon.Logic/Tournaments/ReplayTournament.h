#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Simulation::ReplayStorage
{
struct Replay;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// A stored battle stands on the board again: a single battle between its armies, with its seed. The player leads the
// lower one. All other tournaments are finished. Throws before that when the replay names an unknown game mode or
// arena, or an army has no hero.
void StartReplayTournament(ApplicationContext& application, Data::PlayerUserData& player,
    const Ref<Simulation::ReplayStorage::Replay>& replay);
}
