#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A bubble with a text about a button. It disappears after some seconds, or when it is tapped.
class GenericNotificationUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void ShowNotification(const std::string& text, const std::string& supplementaryText = {});
    void HideNotification() { notificationInPlayableDirector->TryStop(); }

protected:
    void OnCreated() override;

private:
    HOST_PART(Director, notificationInPlayableDirector)
    VIEW_PART(ButtonComponent, notificationButton) // the bubble itself
    HOST_PART(TextComponent, notificationText)
    HOST_PART(TextComponent, supplementaryNotificationText)
};

}
