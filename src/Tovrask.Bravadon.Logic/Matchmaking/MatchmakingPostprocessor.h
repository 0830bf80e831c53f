#pragma once

#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Completes the opponents that were found. If an opponent has no avatar, it gets one. Artifacts that would count twice
// are removed. The strength of casual opponents is adjusted to the player.
void PostProcessOpponents(MatchmakingResult& result, const Data::PlayerUserData& player,
    const ApplicationContext& application, const MatchmakingParameters& parameters,
    const Data::TournamentParametersData& tournamentParameters);

CasualPersonalizationResultData GetTournamentDifficulty(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
