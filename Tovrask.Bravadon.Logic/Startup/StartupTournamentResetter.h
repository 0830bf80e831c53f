#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct TournamentContext;
class TutorialProgress;

// Ends the tournaments that cannot go on: finished ones, those against friends, and those whose event or season is
// over. Before the first screen, and when another player takes over.
void ResetTournaments(Data::PlayerUserData& player, TournamentContext& tournaments, TutorialProgress& tutorial);

}
