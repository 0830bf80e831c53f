#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/EventBasedAutoOpen.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"

namespace Tovrask::Bravadon::Controllers
{

void ShowApiError(Context& context, Logic::ApiCallResultType result); // the toast that fits; none for a response

// Before something is sent on the realtime channel, where it would be lost without a word. Else a toast tells.
bool RequireConnection(Context& context);

State NewSocialDisconnectState(Context& context); // It closes when the realtime channel is back.

// Connects again behind a loading screen, with as many tries as the player likes. `onCancel` must present a screen.
void TryToReconnect(Context& context, ScreenStack::IStateBase& source, std::function<void()> onCancel);

// The same whenever the social server is away. Who gives up goes home, or to the running tournament.
std::shared_ptr<EventBasedAutoOpen> NewSocialReconnectionAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine);

struct SynchronizationAutoOpenParams
{
    std::function<bool()> ShouldShow;
    LoadingStateArgs Loading;   // OnAbortRetry lets the player give up.
    Event<>* Trigger = nullptr; // Also asks ShouldShow, if its screen is idle.
    std::function<void(ScreenStack::IStateBase&)> OnShow;
    std::function<void(ScreenStack::IStateBase&)> OnClose;
};

// Fetches what a screen lacks behind a loading screen.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSynchronizationAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine, SynchronizationAutoOpenParams params);
void PushSynchronizationState(
    Context& context, ScreenStack::ScreenMachine& screenMachine, const SynchronizationAutoOpenParams& params);

}
