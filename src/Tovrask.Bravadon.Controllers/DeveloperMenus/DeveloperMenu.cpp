#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.DeveloperTools/Settings/DebugMenus.h"

namespace Tovrask::Bravadon::Controllers
{

void DeveloperMenu::Say(const std::string& text) const
{
    constexpr float Seconds = 3;
    Need(Context().PopupNotificationsController).EnqueueMessage(text, Seconds);
}

void DeveloperMenu::PushState(State state) const
{
    Need(ScreenMachine().CurrentState()).ReplaceState(std::move(state));
}

void DeveloperMenu::PushStateAbove(State state) const
{
    Need(ScreenMachine().CurrentState()).PushState(std::move(state));
}

void DeveloperMenu::PresentState(State state) const { ScreenMachine().PresentState(std::move(state)); }

std::function<void()> DeveloperMenu::PopsState() const
{
    return [&machine = ScreenMachine()] { Need(machine.CurrentState()).PopState(); };
}

void DeveloperMenu::RefreshDeveloperMenu() const
{
    if (auto* const screen = dynamic_cast<DeveloperMenuStateController*>(ScreenMachine().CurrentState()))
        screen->RefreshDebugMenus();
}

void ShowError(Context& context, const std::exception_ptr& error)
{
    constexpr float Seconds = 4;
    Need(context.PopupNotificationsController).EnqueueMessage(DeveloperTools::MessageOf(error), Seconds);
}

void ContinueAsCurrentPlayer(Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    screenMachine.PresentState(NewHomeOrTournamentState(context, {.SendUserState = true}));
}

}
