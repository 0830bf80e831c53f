#include "Tovrask.Bravadon.Controllers/Social/SocialEntryPointController.h"

#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

SocialEntryPointController::SocialEntryPointController(
    Context& context, ScreenStack::ScreenMachine& screenMachine, Views::SocialEntryPointUiView& view)
    : context(context),
      screenMachine(screenMachine),
      view(&view),
      clicks(view.OnClicked().Subscribe(this, &SocialEntryPointController::OnClick))
{
    SetupButton();
    const auto timer = timerFactory.After(1, [this] { SetupButton(); });
    timer->Repeat = true;
}

void SocialEntryPointController::SetupButton()
{
    if (!view) // The screen with the button has been deleted.
        return;

    const Logic::SocialContext& social = Need(context.Application.Social);
    const bool isAvailable = social.IsSocialAvailable();
    view->SetLocked(!isAvailable);
    view->SetNotificationActive(
        isAvailable && Logic::IsSocialNotificationActive(*context.User.CurrentPlayer()->Social->SocialNotifications));
    view->SetOnlineStatus(isAvailable && social.Friends.CountOnlineFriends() > 0);
}

void SocialEntryPointController::OnClick()
{
    const Logic::SocialContext& social = Need(context.Application.Social);
    if (social.IsDisabledFromBackend())
        Need(screenMachine.CurrentState()).PushState(MessageBoxFactory::CreateServerMaintenanceMessage(context));
    else if (social.IsSocialAvailable()) // Otherwise, the button is shown as locked.
        GoTo(context, screenMachine, {.StateId = "FriendListState", .Way = Destination::Popup});
}

}
