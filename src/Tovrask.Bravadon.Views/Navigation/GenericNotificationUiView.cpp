#include "Tovrask.Bravadon.Views/Navigation/GenericNotificationUiView.h"

namespace Tovrask::Bravadon::Views
{

void GenericNotificationUiView::OnCreated()
{
    SceneObject::OnCreated();
    notificationButton->OnClicked.Add([this] { HideNotification(); });
    // The timeline shows the bubble for some seconds. At its end, the bubble has disappeared.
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
