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

// Throws when the replay names something unknown, or an army has no hero.
void CheckReplay(const ApplicationContext& application, const Ref<Simulation::ReplayStorage::Replay>& replay);

// Starts a tournament that repeats a stored battle: a single battle between its armies, with its seed. The player leads
// the lower army. All other tournaments are finished. The replay must have passed CheckReplay.
void StartReplayTournament(ApplicationContext& application, Data::PlayerUserData& player,
    const Ref<Simulation::ReplayStorage::Replay>& replay);

}
