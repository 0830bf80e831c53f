#pragma once

#include "Base/Task.h"
#include "Tovrask.ApplicationEvents/IApplicationEventsListener.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Sends the link of a friend's invitation to the backend. The device keeps the link until the backend has accepted or
// refused it. After the tutorial, the game tries to send the link when it starts, when the player returns to it, and
// when the screen changes.
class DeepLinkHandler
    : public TaskOwner,
      private ApplicationEvents::IApplicationEventsListener,
      private ScreenStack::IStateStackDelegate
{
public:
    DeepLinkHandler(Context& context, ScreenStack::ScreenMachine& screenMachine);
    ~DeepLinkHandler() override;

private:
    void OnApplicationResume() override { TryProcessDeeplink(); }
    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase*) override;

    void TryProcessDeeplink();
    Task<> ProcessDeepLink(std::string link);

    Context& context;
    const Subscription screenChanges;
    bool isProcessingDeeplink = false;
    bool isNewUser = false; // true if the player may have installed the game because of the link
};

}
