#include "Tovrask.Bravadon.Views/Navigation/GenericNotificationUiView.h"

namespace Tovrask::Bravadon::Views
{

void GenericNotificationUiView::OnCreated()
{
    SceneObject::OnCreated();
    notificationButton->OnClicked.Add([this] { HideNotification(); });
    // The timeline stops after some seconds, or when HideNotification is called.
    notificationInPlayableDirector->OnStopped.Add([this] { notificationButton->SetActive(false); });
}

void GenericNotificationUiView::ShowNotification(const std::string& text, const std::string& supplementaryText)
{
    notificationText->SetText(text);
    supplementaryNotificationText->SetText(supplementaryText);
    supplementaryNotificationText->SetActive(!supplementaryText.empty());
    notificationInPlayableDirector->PlayFromStart();
    notificationButton->SetActive(true);
}

}
