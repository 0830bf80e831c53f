#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentOpponentData;
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentConfig;
struct ApplicationContext;

// Fits the opponents that were found to the player: how they look, what they bring, and, in casual tournaments, how
// strong some of them are.
void PostProcessOpponents(const List<Ref<Data::TournamentOpponentData>>& opponents, const Data::PlayerUserData& player,
    const ApplicationContext& application, const TournamentConfig& config,
    const Data::TournamentParametersData& tournamentParameters);

// By how much opponents are to be stronger than expected of the player's progress: the league's curve, and more for who
// wins too often.
float GetTournamentDifficulty(const Data::PlayerUserData& player, const ApplicationContext& application);
}
