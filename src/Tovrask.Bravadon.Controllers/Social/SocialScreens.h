#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/EventBasedAutoOpen.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"

namespace Tovrask::Bravadon::Controllers
{

void ShowApiError(Context& context, Logic::ApiCallResultType result); // Shows nothing for ServerResponded.

// Returns true if the social server is available, and shows a toast if not. Call this before sending a message on the
// realtime channel, because a message without a connection is lost.
bool RequireConnection(Context& context);

State NewSocialDisconnectState(Context& context); // This screen closes when the realtime channel is back.

// Reconnects while a loading screen is shown. After each failure, the player can try again or cancel. Cancelling does
// not close the loading screen, so `onCancel` must open another screen.
void TryToReconnect(Context& context, ScreenStack::IStateBase& source, std::function<void()> onCancel);

// A schedule entry that calls TryToReconnect if the social server is not available. If the player gives up, the home
// screen or the running tournament opens.
std::shared_ptr<EventBasedAutoOpen> NewSocialReconnectionAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine);

struct SynchronizationAutoOpenParams
{
    std::function<bool()> ShouldShow;
    LoadingStateArgs Loading;   // If OnAbortRetry is set, the player can give up.
    Event<>* Trigger = nullptr; // At this event, ShouldShow is checked again if the screen is idle.
    std::function<void(ScreenStack::IStateBase&)> OnShow;
    std::function<void(ScreenStack::IStateBase&)> OnClose;
};

// Opens a loading screen, which closes when its loader has succeeded.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSynchronizationAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine, SynchronizationAutoOpenParams params);
void PushSynchronizationState(
    Context& context, ScreenStack::ScreenMachine& screenMachine, const SynchronizationAutoOpenParams& params);

}
