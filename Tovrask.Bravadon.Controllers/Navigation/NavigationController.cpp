#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"

#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Controllers
{

using Data::NavigationButtonType;

NavigationController::NavigationController(
    Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine, Views::NavigationUiView& uiView)
    : OverlayCanvasController(screenMachine, uiView),
      context(context),
      clicks(uiView.OnButtonClicked.Subscribe(this, &NavigationController::OnButtonClicked))
{
}

void NavigationController::OpenHomeStateOrTournament() const
{
    if (!screenMachine.PendingTransitions().empty())
        return;

    const auto isTournament = [](const IStateBase* state)
    { return dynamic_cast<const TournamentStateController*>(state) != nullptr; };
    const IStateBase* const current = screenMachine.CurrentState();
    if (!context.User.CurrentPlayer()->IsInTournament())
    {
        if (!dynamic_cast<const HomeStateController*>(current))
            screenMachine.PresentState(NewHomeState(context));
    }
    else if (!isTournament(current) && !isTournament(screenMachine.RootState()))
    {
        screenMachine.PresentState(NewTournamentState(context));
    }
}

std::shared_ptr<const NavigationController::Condition> NavigationController::AddButtonActiveCondition(
    NavigationButtonType button, Condition condition)
{
    auto added = std::make_shared<const Condition>(std::move(condition));
    buttonsActiveConditions[button].push_back(added);
    return added;
}

bool NavigationController::ShouldLockButton(NavigationButtonType button) const
{
    const auto conditions = buttonsActiveConditions.find(button);
    return conditions != buttonsActiveConditions.end() && std::ranges::any_of(conditions->second,
                                                              [](const std::weak_ptr<const Condition>& weak)
                                                              {
                                                                  const auto condition = weak.lock();
                                                                  return condition && !(*condition)();
                                                              });
}

void NavigationController::ResetButtonLockedState()
{
    for (auto& [button, conditions] : buttonsActiveConditions)
        std::erase_if(conditions, [](const auto& condition) { return condition.expired(); });
    UiView().SetButtonLocked(NavigationButtonType::Battle, ShouldLockButton(NavigationButtonType::Battle));
}

void NavigationController::OnCurrentStateDidChange(const ScreenStack::StateStack& stateStack, ScreenStack::IStateBase*)
{
    ResetButtonLockedState();
    const auto settings = FollowScreens(stateStack, &StateControllerBase::NavigationalSettings);
    UiView().SetVisibility(settings && !settings->HideNavigationBar);
}

void NavigationController::OnButtonClicked(NavigationButtonType button) const
{
    auto* const current = As<StateControllerBase>(screenMachine.CurrentState());
    const auto settings = current ? current->NavigationalSettings() : std::nullopt;
    if (!settings)
        return;

    if (const auto action = settings->CustomNavigationActions.find(button);
        action != settings->CustomNavigationActions.end())
        action->second();
}

}
