#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/OverlayCanvasController.h"
#include "Tovrask.Bravadon.Views/Toasts/PopupNotificationsUiView.h"

#include <deque>

namespace Tovrask::Bravadon::Controllers
{

// Shows short messages one after the other, above all screens. A change of screen does not hide them.
class PopupNotificationsController : public OverlayCanvasController<Views::PopupNotificationsUiView>
{
public:
    PopupNotificationsController(ScreenStack::ScreenMachine& screenMachine, Views::PopupNotificationsUiView& uiView);

    void EnqueueMessage(std::string message, float durationInSeconds);
    void EnqueueGenericErrorMessage();
    void EnqueueGenericNetworkErrorMessage();

private:
    struct ScheduledMessage
    {
        std::string Message;
        float DurationInSeconds;
    };

    void ShowFirstMessage();
    void OnMessageHidden();

    std::deque<ScheduledMessage> scheduledMessages; // The first one is shown.
    Timers::TimerFactory timerFactory;
    const Subscription hidden;
};

}
