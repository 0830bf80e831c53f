#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Social/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Null unless the tournament is against a friend who is there.
Logic::SocialChallengeHandler* GetChallenges(const Context& context, const Data::TournamentData& tournament)
{
    Logic::SocialChallengeHandler& challenges = Need(context.Application.Social).Challenges;
    return tournament.Parameters->IsSocial && challenges.HasActiveTournament() ? &challenges : nullptr;
}

}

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
        if (Logic::SocialChallengeHandler* const challenges = GetChallenges(context, *tournament))
            challenges->DisposeActiveTournament();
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
    if (Logic::SocialChallengeHandler* const challenges = GetChallenges(context, *tournament))
    {
        challenges->GetActiveTournament()->ForfeitTournament();
        challenges->DisposeActiveTournament();
    }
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
