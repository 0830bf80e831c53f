#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

void TournamentFinisher::FinishCurrentTournament(State nextState)
{
    Logic::ApplicationContext& application = context.Application;
    if (const Ref<Data::TournamentData> tournament = context.User.CurrentPlayer()->CurrentTournament())
    {
        const bool isOfPrologue = !tournament->StageId.empty();
        if (isOfPrologue)
            application.OnboardingContext.Progress.FinishPrologue();
        else if (!application.OnboardingContext.WasFirstPvpDone())
            application.OnboardingContext.CompletePvpTournament();
        application.Tournament.Handler.FinishTournament(tournament);
    }
    Leave(std::move(nextState));
}

void TournamentFinisher::ForfeitCurrentTournament()
{
    if (const Ref<Data::TournamentData> tournament = context.User.CurrentPlayer()->CurrentTournament())
        ForfeitTournament(tournament);
    Leave(nullptr);
}

void TournamentFinisher::ForfeitTournament(const Ref<Data::TournamentData>& tournament)
{
    context.Application.Tournament.Handler.ForfeitTournament(tournament);
}

void TournamentFinisher::Leave(State nextState)
{
    context.User.DismissGuest();
    context.Application.Players.TrySavePlayer(*context.User.CurrentPlayer());
    screenMachine.PresentState(nextState ? std::move(nextState) : GetNextState());
}

State TournamentFinisher::GetNextState() const
{
    if (context.User.CurrentPlayer()->IsInTournament())
        return NewTournamentResumeState(context);
    if (Logic::IsDungeonEventInProgress(context.User.CurrentPlayer()->Events))
        return NewDungeonState(context);
    return NewHomeState(context);
}

}
