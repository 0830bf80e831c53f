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

// The request contains the player's progress, and the heroes and champions for the tournament.
Ref<Networking::BravadonMatchingRequestSchema> CreateMatchmakingRequest(const Data::PlayerUserData& player,
    const ApplicationContext& application, const TournamentConfig& config, const MatchmakingParameters& parameters);

}
