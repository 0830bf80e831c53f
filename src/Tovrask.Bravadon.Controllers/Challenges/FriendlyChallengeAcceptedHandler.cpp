/*
 * Decides whether a waiting popup gives way to the army draft or closes. The draft needs both an
 * active tournament and the opponent's profile, which can arrive in either order. Cancellation,
 * disconnection and errors lead to Close instead. All these paths share isLeaving, so the first
 * one to set it wins.
 */
#include "Tovrask.Bravadon.Controllers/Challenges/FriendlyChallengeAcceptedHandler.h"

#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

FriendlyChallengeAcceptedHandler::FriendlyChallengeAcceptedHandler(
    ScreenStack::ScreenMachine& screenMachine, Context& context, ScreenStack::IStateBase& popup)
    : screenMachine(screenMachine),
      context(context),
      popup(popup),
      social(Need(context.Application.Social)),
      model(context.Application),
      challenge(social.Challenges.GetPendingChallengeRequest()),
      waiter(screenMachine)
{
    // Close makes the same test, but the event must not be raised either once the popup is
    // leaving.
    const auto fail = [this](const Event<>& news, State message)
    {
        if (isLeaving)
            return;

        news.Raise();
        Close(std::move(message));
    };
    subscriptions.push_back(social.Challenges.OnTournamentStart.Subscribe([this] { TryStartDraft(); }));
    // `fail` is a local, so the handler keeps a copy. Plain `context` would name the constructor's
    // parameter, and `[=]` would copy that whole object.
    subscriptions.push_back(social.Challenges.OnDisconnection.Subscribe([=, this]
        { fail(OnDisconnection, MessageBoxFactory::CreateFriendlyChallengeDisconnectMessage(this->context)); }));
    subscriptions.push_back(social.Challenges.OnError.Subscribe(
        [=, this] { fail(OnError, MessageBoxFactory::CreateCriticalErrorMessage(this->context, {})); }));
    subscriptions.push_back(model.OnCancel.Subscribe([this] { Close(); }));
}

// Only stores the profile. Call TryStartDraft afterwards, because a tournament that started
// earlier could not open the draft without it.
void FriendlyChallengeAcceptedHandler::SetOpponentSocialProfileData(
    Ref<Networking::SocialProfileData> profile, std::string socialId)
{
    opponentSocialProfileData = std::move(profile);
    opponentSocialId = std::move(socialId);
}

// Returns false if the popup must still wait for the tournament or for the opponent's profile.
bool FriendlyChallengeAcceptedHandler::TryStartDraft()
{
    if (!social.Challenges.HasActiveTournament() || !opponentSocialProfileData)
        return false;
    if (isLeaving || !model.CanStartTournament())
        return true; // The draft is already opening, or the popup is closing because the challenge was cancelled.

    // Set before the event is raised, so that a listener that calls Close cannot cancel the
    // tournament.
    isLeaving = true;
    const Networking::SocialChallengeData& started = *social.Challenges.GetActiveTournament()->GetChallengeData();
    OnEnterTournament.Raise(Need(model.GetEntry(started).tournamentCatalogEntry).id);
    screenMachine.PresentState(NewSocialArmyDraftState(context, started, opponentSocialProfileData, opponentSocialId));
    return true;
}

void FriendlyChallengeAcceptedHandler::EndChallenge()
{
    if (std::exchange(isLeaving, true))
        return;

    const bool isPending = social.Challenges.GetPendingChallengeRequest() == challenge; // false for a newer challenge
    // A tournament whose draft never opened must end here.
    const bool hasStarted = social.Challenges.HasActiveTournament();
    // If request B has replaced this popup's request A and no tournament is active, both values
    // are false and B is left alone.
    if (isPending || hasStarted)
        model.CancelChallenge();
}

void FriendlyChallengeAcceptedHandler::Close(State message)
{
    if (isLeaving)
        return;

    // EndChallenge sets isLeaving itself. If Close set it first, EndChallenge would return without
    // cancelling.
    EndChallenge();
    waiter.WhenAtRest(
        [this, message]
        {
            // Tested only when the screens are at rest, because the stack can change during the
            // wait.
            if (screenMachine.CurrentState() != &popup) // Another screen covers the popup, so both must close.
                screenMachine.PopToRoot();
            else if (message)
                popup.ReplaceState(message);
            else
                popup.PopState();
        });
}

}
