#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRounds.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void TournamentFinisher::FinishCurrentTournament()
{
    Logic::ApplicationContext& application = context.Application;
    if (!application.OnboardingContext.WasFirstPvpDone())
        application.OnboardingContext.CompletePvpTournament();
    application.Tournament.Handler.FinishTournament(context.User.CurrentPlayer()->CurrentTournament());
    PresentNextState();
}

void TournamentFinisher::ForfeitCurrentTournament()
{
    context.Application.Tournament.Handler.ForfeitTournament(context.User.CurrentPlayer()->CurrentTournament());
    PresentNextState();
}

void TournamentFinisher::PresentNextState()
{
    context.User.DismissGuest();
    context.Application.Players.TrySavePlayer(*context.User.CurrentPlayer());
    if (context.User.CurrentPlayer()->IsInTournament())
        ContinueTournament(context, screenMachine);
    else
        screenMachine.PresentState(NewHomeState(context));
}

}
