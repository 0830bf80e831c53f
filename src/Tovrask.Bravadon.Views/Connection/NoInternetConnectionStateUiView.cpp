#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void NoInternetConnectionStateUiView::SetErrorIconVisible(bool isVisible)
{
    errorIcon->SetActive(isVisible);
    noInternetConnectionIcon->SetActive(!isVisible);
}

void NoInternetConnectionStateUiView::SetProgressIndicatorVisible(bool isVisible)
{
    progressIndicatorPanel->SetActive(isVisible);
    retryingText->SetActive(isVisible);
    iconPanel->SetActive(!isVisible);
    retryButton->SetActive(!isVisible);
}

}
