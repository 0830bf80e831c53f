#include "Tovrask.Bravadon.Controllers/Connection/NoInternetConnectionStateController.h"

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Native/NativeFactory.h"
#include "Tovrask.Native/TraceMetadata.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::BackendInitializationStatus;

NoInternetConnectionStateController::NoInternetConnectionStateController(
    NoInternetConnectionStateArgs stateArgs, Controllers::Context& context)
    : StateController(context, "NoInternetConnectionState", ScreenType::Opaque),
      args(std::move(stateArgs)),
      model(context.BackendConfigurationsProvider, context.NativeFactory.Application, args.Status)
{
}

void NoInternetConnectionStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), &NoInternetConnectionStateController::Cancel);
    Listen(UiView().OnRetryButtonClicked(), &NoInternetConnectionStateController::Retry);

    UiView().SetHeaderText(args.HeaderText.empty() ? model.DefaultHeaderText() : args.HeaderText);
    UiView().SetCloseButtonVisible(!args.HideCloseButton);
    UiView().SetErrorIconVisible(args.Status != BackendInitializationStatus::NoConnection);
    UiView().SetProgressIndicatorVisible(false);
    if (model.IsFalseNoInternetConnection()) // The device is online nevertheless.
        Native::TraceMetadata::ReportNonFatalError("False no internet connection");
}

void NoInternetConnectionStateController::OnBackButtonPressed()
{
    if (args.HideCloseButton)
        return;
    if (args.OnCancel)
        return args.OnCancel(); // OnCancel also closes this screen.

    StateController::OnBackButtonPressed();
}

void NoInternetConnectionStateController::Cancel() { args.OnCancel ? args.OnCancel() : PopState(); }

void NoInternetConnectionStateController::Retry()
{
    OnRetried.Raise();
    if (!args.CustomRetryAction)
        return Spawn(RestoreConnection());

    args.CustomRetryAction(); // The screen below may need the action's result as soon as it is in front again.
    PopState();
}

Task<> NoInternetConnectionStateController::RestoreConnection()
{
    UiView().SetProgressIndicatorVisible(true);
    UiView().SetCloseButtonVisible(false);
    auto touchLock = Machine().TouchLocker.Lock();
    const BackendInitializationStatus status = co_await model.TryRestoreConnection();
    touchLock.Unlock();
    HandleStatus(status);
}

void NoInternetConnectionStateController::HandleStatus(BackendInitializationStatus status)
{
    if (status == BackendInitializationStatus::RequiresVersionUpdate)
        return ReplaceState(MessageBoxFactory::CreateUpdateAvailableMessage(Context()));

    if (status != BackendInitializationStatus::Initialized)
    {
        NoInternetConnectionStateArgs next = args;
        next.Status = status;
        next.HeaderText.clear(); // This text only described the first failure.
        return ReplaceState(NewNoInternetConnectionState(Context(), std::move(next)));
    }

    if (args.OnConnectionRestoreSuccess)
        args.OnConnectionRestoreSuccess();
    PopState();
}

State NewNoInternetConnectionState(Context& context, NoInternetConnectionStateArgs args)
{
    return std::make_shared<NoInternetConnectionStateController>(std::move(args), context);
}

}
