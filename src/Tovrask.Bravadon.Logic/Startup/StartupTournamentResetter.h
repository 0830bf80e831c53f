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

// Ends the tournaments that cannot be continued: finished tournaments, tournaments against friends, and tournaments
// whose event or season is over. Called at the start and when the current player changes.
void ResetTournaments(Data::PlayerUserData& player, TournamentContext& tournaments, TutorialProgress& tutorial);

// Returns true if the event or season of the current tournament is over. The tournament can still be played to its end,
// but not after the next start.
bool IsCurrentTournamentOverdue(const Data::PlayerUserData& player, const ApplicationContext& application);

}
