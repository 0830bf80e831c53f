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

// Describes the current tournament as the player has played it. In ranked and guild tournaments, the snapshot also has
// the results and the final standings. In guild tournaments, it also has the hero's remaining health.
Ref<Networking::BravadonSnapshotSchema> CreatePlayerSnapshot(
    const Data::PlayerUserData& player, const ApplicationContext& application, const TournamentConfig& config);

}
