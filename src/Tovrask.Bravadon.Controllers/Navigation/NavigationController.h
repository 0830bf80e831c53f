#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Logic/Navigation/NavigationModel.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"

namespace Tovrask::Bravadon::Config
{
struct NavigationConfig;
}

namespace Tovrask::Bravadon::Logic
{
class SocialContext;
}

namespace Tovrask::Bravadon::Controllers
{

// Adapts the bar at the bottom to the current screen: what its buttons do, which of them are locked, and which of them
// show a notification.
class NavigationController : public OverlayCanvasController<Views::NavigationUiView>, public TaskOwner
{
public:
    using Condition = std::function<bool()>;

    NavigationController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        Views::NavigationUiView& uiView, const Config::NavigationConfig& config);

    Event<>& OnUnlockAnimationFinish() { return UiView().OnUnlockAnimationFinished; }

    // Opens the running tournament. Without a tournament, opens the home screen. Does nothing during a transition, or
    // if that screen is already in front. If other screens cover the tournament's board, they stay open.
    void OpenHomeStateOrTournament() const;

    // The button is locked while the condition returns false. The condition is removed as soon as the returned pointer
    // is released.
    [[nodiscard]] std::shared_ptr<const Condition> AddButtonActiveCondition(
        Data::NavigationButtonType button, Condition condition);
    void ResetButtonLockedState(); // Checks all conditions again.

    void UpdateNotifications();
    void UpdateState(const Data::NavigationalSettings& settings);
    void TryShowTooltipNotifications();            // shows at most one tooltip
    void StartButtonClickHint(float delaySeconds); // The tutorial's hand points at the battle button.

    void OnCurrentStateWillChange(const ScreenStack::StateStack&, IStateBase*) override;
    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, IStateBase*) override;

private:
    void FollowSocial(Logic::SocialContext& social);
    bool IsIntroduced(Data::NavigationButtonType button) const;
    bool IsOpen(Data::NavigationButtonType button) const; // introduced and available, and all its conditions hold
    void UpdateBattleButtonText(const IStateBase& root);
    void OnButtonClicked(Data::NavigationButtonType button);
    void RunDefaultAction(Data::NavigationButtonType button, const std::string& currentStateId);

    Controllers::Context& context;
    const Config::NavigationConfig& config;
    Logic::NavigationModel model;
    std::map<Data::NavigationButtonType, std::vector<std::weak_ptr<const Condition>>> buttonsActiveConditions;
    Subscriptions socialSubscriptions;
    Subscription buttonClicks;
};

}
