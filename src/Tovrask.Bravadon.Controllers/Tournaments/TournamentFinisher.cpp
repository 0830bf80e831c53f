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

bool IsOfGuilds(const Context& context, const Data::TournamentData& tournament)
{
    const auto* type =
        context.Application.Catalogs.TournamentsCatalog->GetEntry(tournament.Parameters->TournamentTypeId);
    return type && type->IsOfGuilds(); // An update of the game may have removed the type.
}

void EndTournament(Context& context, const Ref<Data::TournamentData>& tournament)
{
    Logic::ApplicationContext& application = context.Application;
    if (tournament->IsOfPrologue())
        application.OnboardingContext.Progress.FinishPrologue();
    else if (!application.OnboardingContext.WasFirstPvpDone()) // This was the first tournament after the prologue.
        application.OnboardingContext.CompletePvpTournament();
    if (Logic::SocialChallengeHandler* const challenges = GetChallenges(context, *tournament))
        challenges->DisposeActiveTournament();
    application.Tournament.Handler.FinishTournament(tournament);
}

}

// Ends the tournaments that have given all their rewards, even if the player has not seen their last screens. When a
// tournament ends, an earlier tournament becomes the current tournament.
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
    Leave(/*nextState=*/nullptr, tournament.Get());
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
    const Data::PlayerUserData& player = *context.User.CurrentPlayer();
    if (player.IsInTournament()) // An interrupted tournament continues.
        return NewTournamentResumeState(context);
    if (Logic::IsDungeonEventInProgress(player.Events))
        return NewDungeonState(context);
    if (!ended || !IsOfGuilds(context, *ended) || !GuildHubStateHandler::HasGuild(context))
        return NewHomeState(context);

    GuildArenaHubStateArgs args{.PreviousStateId = screenMachine.CurrentState()->Id()};
    if (const auto crowns = player.Social->Guilds->TournamentCrowns)
        args.GuildCrownsAmount = crowns->TotalCrowns();
    return NewGuildArenaHubState(context, args);
}

}
