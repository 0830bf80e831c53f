#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The bar at the bottom follows the current screen: what its buttons do, and whether they are locked.
class NavigationController : public OverlayCanvasController<Views::NavigationUiView>
{
public:
    using Condition = std::function<bool()>;

    NavigationController(
        Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::NavigationUiView& uiView);

    void OpenHomeStateOrTournament() const; // the player's tournament, if there is one

    // The button is locked while the condition does not hold. It counts for as long as the answer is kept.
    [[nodiscard]] std::shared_ptr<const Condition> AddButtonActiveCondition(
        Data::NavigationButtonType button, Condition condition);
    void ResetButtonLockedState(); // Asks all conditions again.

    void OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase* newState) override;

private:
    void OnButtonClicked(Data::NavigationButtonType button) const;
    bool ShouldLockButton(Data::NavigationButtonType button) const;

    Controllers::Context& context;
    std::map<Data::NavigationButtonType, std::vector<std::weak_ptr<const Condition>>> buttonsActiveConditions;
    Subscription clicks;
};

}
