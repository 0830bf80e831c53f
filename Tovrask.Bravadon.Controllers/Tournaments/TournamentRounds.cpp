#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentLeaderboardBaseModel.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::TournamentStep;

namespace
{

State GetState(Context& context)
{
    const Data::TournamentData& tournament = *context.User.CurrentPlayer()->CurrentTournament();
    if (tournament.Step == TournamentStep::PostBattle && tournament.StageId.empty())
        return NewTournamentLeaderboardState(context, false);
    if (tournament.Step == TournamentStep::TournamentReward)
        return NewTournamentRewardState(context);
    return NewTournamentState(context);
}

}

void ContinueTournament(Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    screenMachine.PresentState(GetState(context));
}

void LeaveRound(Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    Logic::TournamentLeaderboardBaseModel round(context.Application, context.User.CurrentPlayer());
    const bool isOver = round.Continue() == Logic::TournamentLeaderboardNextState::TournamentEnd;
    screenMachine.PresentState(isOver ? NewTournamentEndState(context) : GetState(context));
}

}
