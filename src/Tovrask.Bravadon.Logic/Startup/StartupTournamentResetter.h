#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
struct TournamentContext;
class TutorialProgress;

// Ends the tournaments that cannot go on: finished ones, those against friends, and those whose event or season is
// over. At the start, and when another player takes over.
void ResetTournaments(Data::PlayerUserData& player, TournamentContext& tournaments, TutorialProgress& tutorial);

// Its event or season is over. It can be played to its end, but not after another start.
bool IsCurrentTournamentOverdue(const Data::PlayerUserData& player, const ApplicationContext& application);

}
