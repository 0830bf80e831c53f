/*
 * Declares two screen controllers for setting up a challenge between friends, each tied to its own
 * view type. Both receive their arguments at construction and keep them const, so a screen with
 * other arguments needs a new controller object.
 */
#pragma once

#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Challenges/FriendlyChallengeModels.h"
#include "Tovrask.Bravadon.Views/Challenges/ChallengeUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// Lets the player choose the kind of challenge.
class FriendlyChallengeSelectionStateController : public StateController<Views::FriendlyChallengeSelectionStateUiView>
{
public:
    FriendlyChallengeSelectionStateController(Controllers::Context& context, FriendlyChallengeSelectionStateArgs args);

    const FriendlyChallengeSelectionStateArgs StateArgs;

protected:
    void OnCreate() override;

private:
    void AddCard(const Config::FriendlyChallengeCatalogEntry& entry, bool isSelected);
    void OpenBalancedGameModeSettings(const std::string& challengeId);
};

// Lets the player choose the number of rounds and champions.
class FriendlyChallengeSettingsStateController : public StateController<Views::FriendlyChallengeSettingsStateUiView>
{
public:
    FriendlyChallengeSettingsStateController(Controllers::Context& context, FriendlyChallengeSettingsStateArgs args);

protected:
    void OnCreate() override;
    void OnTransitionInCompleted() override;

private:
    void OpenTooltipInfo(bool isTutorialTooltip);
    void HandleChallengeButtonClicked();
    void PresentFriendlyChallengeSentState();

    // Members are initialised in the order of their declaration, whatever order the constructor
    // lists. So `offer` may be computed from `stateArgs`, and `model` from both, but not the other
    // way round.
    const FriendlyChallengeSettingsStateArgs stateArgs;
    const Logic::OfferedChallenge offer;
    Logic::FriendlyChallengeSettingsStateModel model;
    bool sendsAfterTooltip = false;
};

}
