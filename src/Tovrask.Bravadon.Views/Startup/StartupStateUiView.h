#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The first screen, with the game's name and the progress of the start.
class StartupStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnRetryButtonClicked() { return retryButton->OnClicked; }

    void SetProgress(float progress, bool showConnectToServerText); // from 0 to 1
    void HideProgress();                                            // SetProgress shows the progress again.
    void ShowError(const std::string& text);                        // SetProgress hides the error again.

private:
    HOST_PART(SceneObject, progressPanel)
    HOST_PART(ImageComponent, loadingBar)
    HOST_PART(TextComponent, connectingToServerText)
    HOST_PART(SceneObject, error)
    HOST_PART(TextComponent, errorText)
    VIEW_PART(ButtonComponent, retryButton)
};

}
