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

// Fits the opponents that were found to the player: how they look, what they bring, and, in casual tournaments, how
// strong some of them are.
void PostProcessOpponents(MatchmakingResult& result, const Data::PlayerUserData& player,
    const ApplicationContext& application, const MatchmakingParameters& parameters,
    const Data::TournamentParametersData& tournamentParameters);

CasualPersonalizationResultData GetTournamentDifficulty(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
