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

// Finishes the opponents that were found: who has no avatar gets one, artifacts that would count twice go, and casual
// ones become as strong as suits the player.
void PostProcessOpponents(MatchmakingResult& result, const Data::PlayerUserData& player,
    const ApplicationContext& application, const MatchmakingParameters& parameters,
    const Data::TournamentParametersData& tournamentParameters);

CasualPersonalizationResultData GetTournamentDifficulty(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
