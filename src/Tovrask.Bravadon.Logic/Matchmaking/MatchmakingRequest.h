#pragma once

#include "Tovrask.Bravadon.Networking/Schema/BravadonMatchingSchema.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;
struct MatchmakingParameters;

// Tells the backend how far the player is, and with which heroes and champions the tournament will be played.
Ref<Networking::BravadonMatchingRequestSchema> CreateMatchmakingRequest(const Data::PlayerUserData& player,
    const ApplicationContext& application, const TournamentConfig& config, const MatchmakingParameters& parameters);

}
