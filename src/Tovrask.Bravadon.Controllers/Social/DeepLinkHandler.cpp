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
    context.Application.EventsDispatcher.AddListener(this);
}

DeepLinkHandler::~DeepLinkHandler()
{
    EndTasks();
    context.Application.EventsDispatcher.RemoveListener(this);
}

void DeepLinkHandler::OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*)
{
    if (context.UserStateHandler.IsRestoreAvailable()) // An earlier game may also be found after the tutorial.
        isNewUser = false;
    TryProcessDeeplink();
}

void DeepLinkHandler::TryProcessDeeplink()
{
    if (isProcessingDeeplink)
        return;
    if (!context.User.CurrentPlayer()->Onboarding->IsInitialTutorialDone())
    {
        // The link is sent only after the tutorial, together with isNewUser. A player who can get back an earlier game
        // is not new. After declining the earlier game, the player counts as new.
        isNewUser = !context.UserStateHandler.IsRestoreAvailable();
        return;
    }
    if (std::string link = context.NativeFactory.ShareLinkPlugin.GetFirebaseDeepLink(); !link.empty())
        Spawn(ProcessDeepLink(std::move(link)));
}

Task<> DeepLinkHandler::ProcessDeepLink(std::string link)
{
    isProcessingDeeplink = true;
    const Finally reset([this] { isProcessingDeeplink = false; });
    co_await NextFrame(); // The caller may be in the middle of a screen change.
    if (co_await Need(context.Application.Social).Invites.AcknowledgeLinkReceipt(link, isNewUser))
        context.NativeFactory.ShareLinkPlugin.ClearFirebaseDeepLink();
}

}
