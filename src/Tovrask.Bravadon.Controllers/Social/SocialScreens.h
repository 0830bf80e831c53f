#pragma once

#include "Tovrask.Bravadon.Controllers/Connection/ConnectionScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/EventBasedAutoOpen.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ApiCallResult.h"

namespace Tovrask::Bravadon::Controllers
{

void ShowApiError(Context& context, Logic::ApiCallResultType result); // Shows nothing if the server has responded.

// Returns true if the realtime channel is connected, and shows a toast if not. Needed before sending on this channel,
// because a message without a connection is lost without an error.
bool RequireConnection(Context& context);

State NewSocialDisconnectState(Context& context); // This screen closes when the realtime channel is back.

// Reconnects while a loading screen is shown. The player can try again as often as they like. `onCancel` must open a
// screen.
void TryToReconnect(Context& context, ScreenStack::IStateBase& source, std::function<void()> onCancel);

// Calls TryToReconnect whenever the social server is not available. If the player gives up, the home screen or the
// running tournament opens.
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

// Shows a loading screen while it loads the data that another screen needs.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSynchronizationAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine, SynchronizationAutoOpenParams params);
void PushSynchronizationState(
    Context& context, ScreenStack::ScreenMachine& screenMachine, const SynchronizationAutoOpenParams& params);

}
