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

// The bar at the bottom follows the current screen: what its buttons do, which are locked and which call the player.
class NavigationController : public OverlayCanvasController<Views::NavigationUiView>, public TaskOwner
{
public:
    using Condition = std::function<bool()>;

    NavigationController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        Views::NavigationUiView& uiView, const Config::NavigationConfig& config);

    Event<>& OnUnlockAnimationFinish() { return UiView().OnUnlockAnimationFinished; }

    // Presents NewHomeOrTournamentState, but does nothing while screens change or when the player is there already.
    void OpenHomeStateOrTournament() const;

    // The button is locked while the condition does not hold. It counts for as long as the answer is kept.
    [[nodiscard]] std::shared_ptr<const Condition> AddButtonActiveCondition(
        Data::NavigationButtonType button, Condition condition);
    void ResetButtonLockedState(); // Asks all conditions again.

    void UpdateNotifications();
    void UpdateState(const Data::NavigationalSettings& settings);
    void TryShowTooltipNotifications();            // one at most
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
    Subscriptions socialNews;
    Subscription buttonClicks;
};

}
