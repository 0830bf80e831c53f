#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class NoInternetConnectionStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnRetryButtonClicked() { return retryButton->OnClicked; }

    void SetHeaderText(const std::string& text) { headerText->SetText(text); }
    void SetCloseButtonVisible(bool isVisible) { closeButton->SetActive(isVisible); }
    void SetErrorIconVisible(bool isVisible);         // shown instead of the icon for a missing connection
    void SetProgressIndicatorVisible(bool isVisible); // shown instead of the icon and the retry button

private:
    VIEW_PART(ButtonComponent, retryButton)
    HOST_PART(TextComponent, headerText)
    HOST_PART(SceneObject, retryingText)
    HOST_PART(SceneObject, progressIndicatorPanel)
    HOST_PART(SceneObject, iconPanel)
    HOST_PART(SceneObject, noInternetConnectionIcon)
    HOST_PART(SceneObject, errorIcon)
};

}
