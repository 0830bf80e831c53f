#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Screens/OverlayCanvasUiView.h"

namespace Tovrask::Bravadon::Views
{

// A short message above all screens.
class PopupNotificationsUiView : public Tovrask::Bravadon::Views::OverlayCanvasUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using OverlayCanvasUiView::OverlayCanvasUiView;

    Event<Host::Director*>& OnHideAnimationFinished() { return hideTimeline->OnStopped; }
    float ShowAnimationDuration() const { return static_cast<float>(showTimeline->Duration()); }

    void SetVisibility(bool visible) override { Show(visible); }
    void HideMessage() { hideTimeline->PlayFromStart(); }
    void ShowMessage(const std::string& message)
    {
        messageText->SetText(message);
        showTimeline->PlayFromStart();
    }

private:
    HOST_PART(TextComponent, messageText)
    HOST_PART(Director, showTimeline)
    HOST_PART(Director, hideTimeline)
};

}
