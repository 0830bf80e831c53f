#include "Tovrask.Bravadon.Controllers/Toasts/PopupNotificationsController.h"

#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Timers/Timer.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr int AboveAllScreens = 999;
constexpr float ErrorSeconds = 2;

}

PopupNotificationsController::PopupNotificationsController(
    ScreenStack::ScreenMachine& screenMachine, Views::PopupNotificationsUiView& uiView)
    : OverlayCanvasController(screenMachine, uiView),
      hidden(uiView.OnHideAnimationFinished().Subscribe([this] { OnMessageHidden(); }))
{
    uiView.SetSortingOrder(AboveAllScreens);
}

void PopupNotificationsController::EnqueueMessage(std::string message, float durationInSeconds)
{
    scheduledMessages.push_back({std::move(message), durationInSeconds});
    if (scheduledMessages.size() == 1) // Otherwise, OnMessageHidden shows this message after the earlier ones.
        ShowFirstMessage();
}

void PopupNotificationsController::EnqueueGenericErrorMessage()
{
    EnqueueMessage(Localizer::Instance().GetText("unknown_error_popup_notification_text"), ErrorSeconds);
}

void PopupNotificationsController::EnqueueGenericNetworkErrorMessage()
{
    EnqueueMessage(Localizer::Instance().GetText("network_error_popup_notification_text"), ErrorSeconds);
}

void PopupNotificationsController::ShowFirstMessage()
{
    const ScheduledMessage& first = scheduledMessages.front();
    UiView().SetVisibility(true);
    UiView().ShowMessage(first.Message);

    const auto timer = timerFactory.After(
        first.DurationInSeconds + UiView().ShowAnimationDuration(), [this] { UiView().HideMessage(); });
    timer->UnscaledDeltaTime = true; // The time for reading does not depend on the battle's speed or a pause.
}

void PopupNotificationsController::OnMessageHidden()
{
    scheduledMessages.pop_front();
    if (scheduledMessages.empty())
        UiView().SetVisibility(false);
    else
        ShowFirstMessage();
}

}
