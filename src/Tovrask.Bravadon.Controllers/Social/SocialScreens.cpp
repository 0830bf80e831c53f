#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"

#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr TimeSpan TimeToConnect = TimeSpan::FromSeconds(2);

class SocialReconnectController : public TaskOwner
{
public:
    explicit SocialReconnectController(Logic::SocialContext& social) : social(social) {}

    Task<Logic::LoaderResult> ReconnectWebSocket()
    {
        if (!social.IsSocialAvailable()) // On a slow network, the previous try may have succeeded by now.
            social.Reload();
        co_await Delay(TimeToConnect); // Reload only starts the connection.
        co_return social.IsSocialAvailable() ? Logic::LoaderResult::Succeeded : Logic::LoaderResult::Failed;
    }

private:
    Logic::SocialContext& social;
};

class SocialDisconnectStateController : public StateController<Views::BaseStateUiView>
{
public:
    explicit SocialDisconnectStateController(Controllers::Context& context)
        : StateController(context, "SocialDisconnectState", ScreenType::Transparent)
    {
    }

protected:
    void OnCreate() override
    {
        StateController::OnCreate();
        Listen(Channel().OnConnect, [this] { CloseIfConnected(); });
        CloseIfConnected(); // The channel may be back already.
    }

    void OnBackButtonPressed() override {}

private:
    Logic::ISocialMessageHandler& Channel() const { return Context().Application.Social->MessageHandler; }

    void CloseIfConnected()
    {
        WhenInFront(
            [this]
            {
                if (Channel().IsConnected())
                    PopState();
            });
    }
};

}

void ShowApiError(Context& context, Logic::ApiCallResultType result)
{
    if (result == Logic::ApiCallResultType::Timeout)
        Need(context.PopupNotificationsController).EnqueueGenericNetworkErrorMessage();
    else if (result == Logic::ApiCallResultType::Error)
        Need(context.PopupNotificationsController).EnqueueGenericErrorMessage();
}

// Returns true if the social server is available. If not, shows a toast.
bool RequireConnection(Context& context)
{
    const bool isConnected = Need(context.Application.Social).IsSocialAvailable();
    if (!isConnected)
        Need(context.PopupNotificationsController).EnqueueGenericNetworkErrorMessage();
    return isConnected;
}

State NewSocialDisconnectState(Context& context) { return std::make_shared<SocialDisconnectStateController>(context); }

void TryToReconnect(Context& context, IStateBase& source, std::function<void()> onCancel)
{
    Logic::SocialContext& social = Need(context.Application.Social);
    if (social.IsSocialAvailable())
        return;

    const auto controller = std::make_shared<SocialReconnectController>(social);
    const LoadingStateArgs args{
        .AsyncLoader = [controller] { return controller->ReconnectWebSocket(); },
        .LoaderName = "ReconnectWebSocket",
        .OnAbortRetry = std::move(onCancel),
    };
    source.PushState(NewLoadingState(context, args));
}

std::shared_ptr<EventBasedAutoOpen> NewSocialReconnectionAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine)
{
    Logic::SocialContext& social = Need(context.Application.Social);
    const auto leave = [&context] { Need(context.NavigationController).OpenHomeStateOrTournament(); };
    return std::make_shared<EventBasedAutoOpen>(
        screenMachine, social.MessageHandler.OnConnectionLost, "NoInternetConnectionState",
        [&social] { return !social.IsSocialAvailable(); },
        [&context, &screenMachine, leave] { TryToReconnect(context, Need(screenMachine.CurrentState()), leave); });
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewSynchronizationAutoOpen(
    Context& context, ScreenStack::ScreenMachine& screenMachine, SynchronizationAutoOpenParams params)
{
    const auto show = [&context, &screenMachine, params]
    {
        if (params.ShouldShow())
            PushSynchronizationState(context, screenMachine, params);
    };
    if (!params.Trigger)
        return std::make_shared<AutoOpen>("LoadingState", params.ShouldShow, show);

    return std::make_shared<EventBasedAutoOpen>(
        screenMachine, *params.Trigger, "LoadingState", params.ShouldShow, show);
}

void PushSynchronizationState(
    Context& context, ScreenStack::ScreenMachine& screenMachine, const SynchronizationAutoOpenParams& params)
{
    const State loading = NewLoadingState(context, params.Loading);
    if (params.OnShow)
        loading->OnTransitionInComplete.Add(params.OnShow);
    if (params.OnClose)
        loading->OnTransitionOutStart.Add(params.OnClose);
    Need(screenMachine.CurrentState()).PushState(loading);
}

}
