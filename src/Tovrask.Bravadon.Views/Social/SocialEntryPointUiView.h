#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// The button that opens the list of friends. SocialEntry.qml defines its look.
class SocialEntryPointUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isLocked MEMBER isLocked NOTIFY isLockedChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }

    void SetNotificationActive(bool isActive) { notification->SetActive(isActive); }
    void SetOnlineStatus(bool isOnline) { onlineStatus->SetActive(isOnline); }
    void SetLocked(bool locked)
    {
        if (std::exchange(isLocked, locked) != locked)
            Q_EMIT isLockedChanged();
    }

Q_SIGNALS:
    void isLockedChanged();

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(SceneObject, notification)
    HOST_PART(SceneObject, onlineStatus)
    bool isLocked = false;
};

}
