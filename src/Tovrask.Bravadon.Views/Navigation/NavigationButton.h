#pragma once

#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"
#include "Tovrask.Bravadon.Views/Navigation/GenericNotificationUiView.h"

namespace Tovrask::Bravadon::Views
{

// A button of the bottom bar. A locked button still raises its click event, so that the game can explain why it is
// locked.
class NavigationButton : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int buttonType MEMBER buttonType REQUIRED) // a NavigationButtonType
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY lookChanged)
    Q_PROPERTY(bool isSpecial MEMBER isSpecial NOTIFY lookChanged)
    Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY lookChanged)

public:
    using SceneObject::SceneObject;

    Data::NavigationButtonType ButtonType() const { return static_cast<Data::NavigationButtonType>(buttonType); }
    Event<>& OnClicked() { return button->OnClicked; }
    Host::SceneObject& Icon() const { return *icon; }
    GenericNotificationUiView* Bubble() const { return genericNotificationUiView; } // null if the button has no bubble
    Host::Director* UnlockTimeline() const { return unlockTimeline; } // null if the button has no unlock animation

    bool IsLocked() const { return isLocked; }
    void SetLocked(bool locked) { Change(isLocked, locked); }
    void SetCostly(bool isCostly, double sight) { button->SetCostly(isCostly, sight); }
    void SetSpecialIcon(bool special) { Change(isSpecial, special); }
    void SetSelected(bool selected);
    void SetNotification(bool isShown);
    void SetSpecialNotification(bool isShown);

Q_SIGNALS:
    void lookChanged();

private:
    void Change(bool& flag, bool value);

    int buttonType = 0;
    VIEW_PART(ButtonComponent, button)
    HOST_PART(SceneObject, icon)
    HOST_PART(Director, selectTimeline)
    HOST_PART(Director, deselectTimeline)
    OPTIONAL_HOST_PART(Director, unlockTimeline)
    OPTIONAL_HOST_PART(SceneObject, notification)
    OPTIONAL_HOST_PART(SceneObject, specialNotification)
    OPTIONAL_VIEW_PART(GenericNotificationUiView, genericNotificationUiView)
    bool isLocked = true;
    bool isSpecial = false;
    bool isSelected = false;
};

}
