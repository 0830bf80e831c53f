#pragma once

#include "Tovrask.Bravadon.Controllers/Challenges/ScreenWaiter.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"

namespace Tovrask::Bravadon::Controllers
{

// Waits with a popup for the tournament of the pending challenge, and closes the popup when none will come.
class FriendlyChallengeAcceptedHandler
{
public:
    FriendlyChallengeAcceptedHandler(
        ScreenStack::ScreenMachine& screenMachine, Context& context, ScreenStack::IStateBase& popup);

    Event<std::string> OnEnterTournament; // with its type
    Event<> OnError;
    Event<> OnDisconnection;

    void SetOpponentSocialProfileData(Ref<Networking::SocialProfileData> profile, std::string socialId);
    bool TryStartDraft(); // False: the tournament has not begun.

    // Ends the challenge, unless its draft has begun or another one has taken its place.
    void EndChallenge();

    // The same, and the popup goes: for a message, if there is one. Only the first call counts.
    void Close(State message = nullptr);

private:
    ScreenStack::ScreenMachine& screenMachine;
    Context& context;
    ScreenStack::IStateBase& popup;
    Logic::SocialContext& social;
    Logic::FriendlyChallengeAcceptedModel model;
    const Ref<Networking::SocialChallengeData> challenge;
    Ref<Networking::SocialProfileData> opponentSocialProfileData;
    std::string opponentSocialId;
    ScreenWaiter waiter;
    bool isLeaving = false; // for the draft, or for good
    Subscriptions subscriptions;
};

}
