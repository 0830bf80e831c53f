#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A button with a badge.
class NotificationButtonUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnButtonClicked() { return button->OnClicked; }

    void SetNotificationBadgeVisibility(bool isVisible) { notificationBadge->SetActive(isVisible); }
    void DisableNotifications() { notificationHolder->SetActive(false); } // hides the badge until EnableNotifications
    void EnableNotifications() { notificationHolder->SetActive(true); }
    void LockButton(bool isLocked) { button->SetEnabled(!isLocked); }

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(SceneObject, notificationBadge)
    HOST_PART(SceneObject, notificationHolder)
};

}
