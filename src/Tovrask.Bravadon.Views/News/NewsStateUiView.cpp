#include "Tovrask.Bravadon.Views/News/NewsStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void NewsStateUiView::SetMessageProtocol(std::unique_ptr<NewsWebViewMessageProtocol> protocol)
{
    messageProtocol = std::move(protocol);
    MessageProtocol().WebView().PlaceIn(*webViewRect);
}

void NewsStateUiView::SetTitleVisible(bool isVisible)
{
    if (title)
        title->SetActive(isVisible);
}

void NewsStateUiView::SetGoBackButtonVisible(bool isVisible)
{
    if (goBackButton)
        goBackButton->SetActive(isVisible);
}

void NewsStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    if (goBackButton) // The screen with the news at the start of the game has no such button.
        goBackButton->OnClicked.Add([this] { OnGoBackButtonClicked.Raise(); });
}

void NewsStateUiView::OnDestroyed()
{
    messageProtocol.reset();
    BaseStateUiView::OnDestroyed();
}

}
