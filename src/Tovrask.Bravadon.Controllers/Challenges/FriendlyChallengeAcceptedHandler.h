#pragma once

#include "Tovrask.Bravadon.Controllers/Challenges/ScreenWaiter.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"

namespace Tovrask::Bravadon::Controllers
{

// Used by a popup that waits for the tournament of the pending challenge. Opens the draft when the tournament starts,
// and closes the popup if there will be no tournament.
class FriendlyChallengeAcceptedHandler
{
public:
    FriendlyChallengeAcceptedHandler(
        ScreenStack::ScreenMachine& screenMachine, Context& context, ScreenStack::IStateBase& popup);

    Event<std::string> OnEnterTournament; // with the id of the tournament's type
    Event<> OnError;
    Event<> OnDisconnection;

    void SetOpponentSocialProfileData(Ref<Networking::SocialProfileData> profile, std::string socialId);
    // Returns false if the tournament has not begun, or if the opponent's profile is not loaded yet.
    bool TryStartDraft();

    // Ends the challenge, unless its draft has begun or another challenge has replaced it.
    void EndChallenge();

    // Ends the challenge. Replaces the popup with the message, or closes the popup if there is no message. If another
    // screen covers the popup, returns to the first screen instead. Only the first call has an effect.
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
    bool isLeaving = false; // true when the draft opens or the popup closes
    Subscriptions subscriptions;
};

}
