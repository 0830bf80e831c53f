#pragma once

#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeScreens.h"
#include "Tovrask.Bravadon.Controllers/Challenges/FriendlyChallengeAcceptedHandler.h"
#include "Tovrask.Bravadon.Controllers/Countdowns/StopwatchTimerController.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialStateController.h"
#include "Tovrask.Bravadon.Views/Challenges/ChallengeUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Sends a challenge and waits for the friend's answer.
class FriendlyChallengeSentStateController : public StateController<Views::FriendlyChallengeSentStateUiView>
{
public:
    FriendlyChallengeSentStateController(Controllers::Context& context, FriendlyChallengeSentStateArgs args);

    const FriendlyChallengeSentStateArgs StateArgs;
    std::optional<Controllers::FriendlyChallengeAcceptedHandler> FriendlyChallengeAcceptedHandler; // set in OnCreate

    Event<> OnCancelFriendlyChallenge;
    Event<> OnDeniedRequest;

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override { CancelFriendlyChallenge(); }

private:
    Views::FriendlyChallengeSentViewData GetViewData();
    void CancelFriendlyChallenge();
    void ShowRequestDeniedPopup();

    Logic::FriendlyChallengeSentStateModel model;
    std::optional<StopwatchTimerController> stopwatch;
};

// Shows a friend's challenge. After the player has accepted, the popup stays open until the tournament begins.
class FriendlyChallengeRequestStateController : public SocialStateController<Views::FriendlyChallengeRequestStateUiView>
{
public:
    FriendlyChallengeRequestStateController(
        Controllers::Context& context, Ref<Networking::SocialChallengeData> challenge);

    Logic::FriendlyChallengeRequestStateModel Model;
    std::optional<Controllers::FriendlyChallengeAcceptedHandler> FriendlyChallengeAcceptedHandler; // set in OnCreate

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnBackButtonPressed() override { DeclineRequest(); }

private:
    Task<> LoadInitiatorPlayerProfile();
    void ShowChallenge(const Config::FriendlyChallengeCatalogEntry& entry);
    void DeclineRequest();
};

}
