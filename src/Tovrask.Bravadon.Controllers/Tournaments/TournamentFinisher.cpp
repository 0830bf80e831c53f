#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildSeasonScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Snapshots/PlayerSnapshotHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

// Null unless the tournament is against a friend.
Logic::SocialChallengeHandler* GetChallenges(const Context& context, const Data::TournamentData& tournament)
{
    Logic::SocialChallengeHandler& challenges = Need(context.Application.Social).Challenges;
    return tournament.Parameters->IsSocial && challenges.HasActiveTournament() ? &challenges : nullptr;
}

void EndTournament(Context& context, const Ref<Data::TournamentData>& tournament)
{
    Logic::ApplicationContext& application = context.Application;
    if (tournament->IsOfPrologue())
        application.OnboardingContext.Progress.FinishPrologue();
    else if (!application.OnboardingContext.WasFirstPvpDone())
        application.OnboardingContext.CompletePvpTournament();
    if (Logic::SocialChallengeHandler* const challenges = GetChallenges(context, *tournament))
        challenges->DisposeActiveTournament();
    application.Tournament.Handler.FinishTournament(tournament);
}

}

// A tournament may have given all its rewards although the player has not seen its last screens.
void EndFinishedTournaments(Context& context)
{
    const auto current = [&] { return context.User.CurrentPlayer()->CurrentTournament(); };
    while (current() && current()->Step == Data::TournamentStep::Finish)
        EndTournament(context, current());
}

void TournamentFinisher::FinishCurrentTournament(State nextState)
{
    const Ref<Data::TournamentData> tournament = context.User.CurrentPlayer()->CurrentTournament();
    if (tournament)
        EndTournament(context, tournament);
    Leave(std::move(nextState), tournament.Get());
}

void TournamentFinisher::ForfeitCurrentTournament()
{
    const Ref<Data::TournamentData> tournament = context.User.CurrentPlayer()->CurrentTournament();
    if (tournament)
    {
        // The player can leave the tournament even if the report fails.
        Guard(
            [&] { Logic::ReportForfeit(*context.User.CurrentPlayer(), context.Application, Logic::GetClientInfo()); });
        ForfeitTournament(tournament);
    }
    // The next screen must not show the crowns of an earlier tournament.
    context.User.CurrentPlayer()->Social->Guilds->TournamentCrowns = nullptr;
    Leave(nullptr, tournament.Get());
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

void TournamentFinisher::Leave(State nextState, const Data::TournamentData* ended)
{
    context.User.DismissGuest(); // After a replay, the player takes the place of the guest again.
    EndFinishedTournaments(context);
    context.Application.Players.SavePlayerSoon(context.User.CurrentPlayer());
    screenMachine.PresentState(nextState ? std::move(nextState) : GetNextState(ended));
}

State TournamentFinisher::GetNextState(const Data::TournamentData* ended) const
{
    if (context.User.CurrentPlayer()->IsInTournament())
        return NewTournamentResumeState(context);
    if (Logic::IsDungeonEventInProgress(context.User.CurrentPlayer()->Events))
        return NewDungeonState(context);

    const auto* type =
        ended ? context.Application.Catalogs.TournamentsCatalog->GetEntry(ended->Parameters->TournamentTypeId)
              : nullptr;
    if (type && type->IsOfGuilds() && GuildHubStateHandler::HasGuild(context))
    {
        const auto crowns = context.User.CurrentPlayer()->Social->Guilds->TournamentCrowns;
        const auto amount = crowns ? std::optional(crowns->TotalCrowns()) : std::nullopt;
        return NewGuildArenaHubState(
            context, {.PreviousStateId = screenMachine.CurrentState()->Id(), .GuildCrownsAmount = amount});
    }
    return NewHomeState(context);
}

}
