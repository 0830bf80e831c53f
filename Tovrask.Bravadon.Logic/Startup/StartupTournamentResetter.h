#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{

struct TournamentContext;
class TournamentConfigurationProvider;
class TutorialProgress;

// Ends the tournaments that cannot go on: finished ones, those against friends, and those whose event or season is
// over. At the start, and when another player takes over.
void ResetTournaments(Data::PlayerUserData& player, TournamentContext& tournaments, TutorialProgress& tutorial);

// Its event or season is over. It can be played to its end, but not after another start.
// `isSeasonOver`: though the backend has not told the player's next rank yet.
bool IsTournamentOverdue(const Data::PlayerUserData& player, const Data::TournamentData& tournament,
    const TournamentConfigurationProvider& rules, bool isSeasonOver = false);

}
