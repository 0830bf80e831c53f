#pragma once

#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;

// Returns the data of the current tournament for the backend, including the player's army in each battle. In ranked and
// guild tournaments, the snapshot also has the results and the final standings. In guild tournaments, it also has the
// hero's remaining health.
Ref<Networking::BravadonSnapshotSchema> CreatePlayerSnapshot(
    const Data::PlayerUserData& player, const ApplicationContext& application, const TournamentConfig& config);

}
