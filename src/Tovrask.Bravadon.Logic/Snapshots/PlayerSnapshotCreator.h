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

// The current tournament as the player has played it. A ranked one also tells the results and the final standings, one
// of guilds the hero's remaining health on top.
Ref<Networking::BravadonSnapshotSchema> CreatePlayerSnapshot(
    const Data::PlayerUserData& player, const ApplicationContext& application, const TournamentConfig& config);

}
