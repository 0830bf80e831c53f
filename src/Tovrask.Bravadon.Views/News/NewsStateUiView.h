#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/News/NewsWebViewMessageProtocol.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The frame around a web page, for all news screens.
class NewsStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<> OnGoBackButtonClicked;

    // Shows the web page of this protocol. The page may already have been loaded in the background. It is destroyed
    // together with this view.
    void SetMessageProtocol(std::unique_ptr<NewsWebViewMessageProtocol> protocol);
    NewsWebViewMessageProtocol& MessageProtocol() const { return Need(messageProtocol.get()); }

    void SetLoadingIndicatorVisible(bool isVisible) { loadingIndicator->SetActive(isVisible); }
    void SetTitleVisible(bool isVisible);
    void SetGoBackButtonVisible(bool isVisible);

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    OPTIONAL_VIEW_PART(ButtonComponent, goBackButton)
    PART(QQuickItem, webViewRect)
    HOST_PART(SceneObject, loadingIndicator)
    OPTIONAL_HOST_PART(SceneObject, title)

    std::unique_ptr<NewsWebViewMessageProtocol> messageProtocol;
};

}
