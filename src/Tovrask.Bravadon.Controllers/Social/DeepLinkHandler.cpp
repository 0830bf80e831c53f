#include "Tovrask.Bravadon.Controllers/Social/DeepLinkHandler.h"

#include "Tovrask.ApplicationEvents/ApplicationEventsDispatcher.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Native/NativeFactory.h"

namespace Tovrask::Bravadon::Controllers
{

DeepLinkHandler::DeepLinkHandler(Context& context, ScreenStack::ScreenMachine& screenMachine)
    : context(context), screenChanges(screenMachine.StackDelegates.Subscribe(this))
{
    TryProcessDeeplink();
    context.Application.EventsDispatcher.AddListener(this); // for OnApplicationResume
}

DeepLinkHandler::~DeepLinkHandler()
{
    EndTasks();
    context.Application.EventsDispatcher.RemoveListener(this);
}

void DeepLinkHandler::OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*)
{
    // A player with an earlier saved game is not new. The backend may find this game only after the tutorial.
    if (context.UserStateHandler.IsRestoreAvailable())
        isNewUser = false;
    TryProcessDeeplink();
}

// Sends the link that has opened the app, if there is one. During the tutorial, this function only finds out whether
// the player is new. The link is sent after the tutorial.
void DeepLinkHandler::TryProcessDeeplink()
{
    if (isProcessingDeeplink)
        return;
    if (!context.User.CurrentPlayer()->Onboarding->IsInitialTutorialDone())
    {
        isNewUser = !context.UserStateHandler.IsRestoreAvailable(); // A player with an earlier saved game is not new.
        return;
    }

    const std::string link = context.NativeFactory.ShareLinkPlugin.GetFirebaseDeepLink();
    if (!link.empty())
        Spawn(ProcessDeepLink(link));
}

Task<> DeepLinkHandler::ProcessDeepLink(std::string link)
{
    isProcessingDeeplink = true;
    const Finally reset([this] { isProcessingDeeplink = false; });
    co_await NextFrame(); // The caller may be in the middle of a screen change.
    const bool isDone = co_await Need(context.Application.Social).Invites.AcknowledgeLinkReceipt(link, isNewUser);
    if (isDone) // Otherwise, the device keeps the link for the next try.
        context.NativeFactory.ShareLinkPlugin.ClearFirebaseDeepLink();
}

}
