#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// A lost round may be repeated, so the next round's number does not show which round was played last.
State NewStandingsOfLastBattle(Context& context, const Data::TournamentData& tournament)
{
    const TournamentLeaderboardStateArgs args{
        .RoundNumber = tournament.Battles.back()->NumberOfCurrentRound,
        .BattleNumber = static_cast<int>(tournament.Battles.size()),
    };
    return NewTournamentLeaderboardState(context, args);
}

}

State NewTournamentResumeState(Context& context)
{
    using enum Data::TournamentStep;
    const Data::TournamentData& tournament = *context.User.CurrentPlayer()->CurrentTournament();
    const bool hasStandings = !tournament.Battles.empty() && !tournament.IsOfPrologue();
    switch (tournament.Step)
    {
    case PostBattle:
    case BattleReward:
    case ChestReward:
        if (hasStandings)
            return NewStandingsOfLastBattle(context, tournament);
        [[fallthrough]]; // Without standings, the tournament continues on the board.
    case PreBattle:
    case Battle:
        return NewTournamentState(
            context, {.GiveBattleRewards = tournament.Step == BattleReward, .SendUserState = true});
    case TournamentReward:
        return NewTournamentRewardState(context);
    case Finish:
        break;
    }
    throw NotImplementedException(
        Format("Tournament auto open with tournament step: {0} is not implemented.", NameOfValue(tournament.Step)));
}

}
