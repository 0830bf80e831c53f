#include "Tovrask.Bravadon.Controllers/Connection/LoadingStateController.h"

#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr float SecondsUntilReport = 120;

}

LoadingStateController::LoadingStateController(LoadingStateArgs args, Controllers::Context& context)
    : StateController(context, "LoadingState", ScreenType::Transparent), args(std::move(args))
{
}

std::string LoadingStateController::DisplayName() const { return Id() + ":" + args.LoaderName; }

void LoadingStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Initialize(args.LoadingText);
    Spawn(RunLoader());
}

void LoadingStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    // A transition to another screen may have prevented PopToRoot when the loader succeeded.
    WhenInFront([this] { HandleResult(); });
}

Task<> LoadingStateController::RunLoader()
{
    result.reset();
    const auto timer = StateTimerFactory().After(SecondsUntilReport, TimerBehaviourOnBackground::Pause,
        [] { Native::TraceMetadata::ReportNonFatalError("Waited for too long."); });
    result = co_await Logic::Load(args.AsyncLoader); // After an error, the result is Failed.
    timer->Destroy();
    // PopToRoot also closes the screens above this screen. All other steps must wait until this screen is in front.
    if (result == Logic::LoaderResult::Succeeded && args.UsePopToRoot)
        HandleResult();
    else
        WhenInFront([this] { HandleResult(); });
}

void LoadingStateController::HandleResult()
{
    if (!result)
        return; // The loader is still running.
    if (result == Logic::LoaderResult::Succeeded && args.UsePopToRoot)
        return Machine().PopToRoot();
    if (result == Logic::LoaderResult::Succeeded)
        return args.NextState ? ReplaceState(args.NextState()) : PopState();

    const NoInternetConnectionStateArgs failure{
        .Status = args.Error ? args.Error() : args.FailStatusToShow,
        .HideCloseButton = !args.OnAbortRetry,
        .CustomRetryAction = [this] { Spawn(RunLoader()); },
        .OnCancel = args.OnAbortRetry,
    };
    PushState(NewNoInternetConnectionState(Context(), failure));
}

State NewLoadingState(Context& context, LoadingStateArgs args)
{
    return std::make_shared<LoadingStateController>(std::move(args), context);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewBackendConfigLoaderAutoOpen(
    Context& context, IStateBase& owner, std::function<bool()> shouldShow, std::function<void()> onShow)
{
    const auto hasRunOut = [&context]
    {
        return context.BackendConfigurationsProvider.ReloadConfigurationsRequired() &&
               context.User.CurrentPlayer()->Onboarding->IsInitialTutorialDone();
    };
    const auto show = [&context, &owner, onShow = std::move(onShow)]
    {
        const LoadingStateArgs args{
            .AsyncLoader = Logic::BackendConfigAsyncLoader(context.BackendConfigurationsProvider),
            .LoaderName = "BackendConfigAsyncLoader",
            .FailStatusToShow = Logic::BackendInitializationStatus::CriticalError,
        };
        owner.PushState(NewLoadingState(context, args));
        if (onShow)
            onShow();
    };
    return std::make_shared<AutoOpen>("LoadingState", shouldShow ? std::move(shouldShow) : hasRunOut, show);
}

}
