#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"

namespace Tovrask::Bravadon::Views
{

// A button with a countdown. When the time is over, the game continues without a tap.
class ButtonWithTimeoutUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnButtonClicked() { return button->OnClicked; }
    CountdownTimerUiView& TimeoutTimerUiView() { return *timeoutTimerUiView; }

private:
    VIEW_PART(ButtonComponent, button)
    VIEW_PART(CountdownTimerUiView, timeoutTimerUiView)
};

}
