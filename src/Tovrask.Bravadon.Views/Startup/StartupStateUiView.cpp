#include "Tovrask.Bravadon.Views/Startup/StartupStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void StartupStateUiView::SetProgress(float progress, bool showConnectToServerText)
{
    const bool isValid = progress >= 0 && progress <= 1; // false for NaN
    if (!isValid)
        throw ArgumentOutOfRangeException("progress", "Should be between 0 and 1");

    progressPanel->SetActive(true);
    connectingToServerText->SetActive(showConnectToServerText);
    loadingBar->SetFillAmount(progress);
    error->SetActive(false);
}

void StartupStateUiView::HideProgress() { progressPanel->SetActive(false); }

void StartupStateUiView::ShowError(const std::string& text)
{
    connectingToServerText->SetActive(false);
    errorText->SetText(text);
    error->SetActive(true);
}

}
