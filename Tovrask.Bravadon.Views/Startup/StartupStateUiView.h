#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The first screen: the game's name, and how far the start has come.
class StartupStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* loadingBar MEMBER loadingBar REQUIRED)
    Q_PROPERTY(Host::TextComponent* connectingToServerText MEMBER connectingToServerText REQUIRED)
    Q_PROPERTY(Host::SceneObject* error MEMBER error REQUIRED)
    Q_PROPERTY(Host::TextComponent* errorText MEMBER errorText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* retryButton MEMBER retryButton REQUIRED)

public:
    Base::Event<> OnRetryButtonClicked;

    void SetProgress(float progress, bool showConnectToServerText); // from 0 to 1
    void ShowError(const std::string& text);                        // until there is progress again

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Host::ImageComponent* loadingBar = nullptr;
    Host::TextComponent* connectingToServerText = nullptr;
    Host::SceneObject* error = nullptr;
    Host::TextComponent* errorText = nullptr;
    ButtonComponent* retryButton = nullptr;
    Subscription clicks;
};

}
