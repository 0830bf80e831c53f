#pragma once

#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A button of the bottom bar. A locked one can still be tapped: whoever listens may say why it is locked.
class NavigationButton : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int buttonType MEMBER buttonType REQUIRED) // a NavigationButtonType
    Q_PROPERTY(bool isLocked READ IsLocked NOTIFY isLockedChanged)

public:
    using SceneObject::SceneObject;

    Data::NavigationButtonType ButtonType() const { return static_cast<Data::NavigationButtonType>(buttonType); }
    Event<>& OnClicked() { return button->OnClicked; }

    bool IsLocked() const { return isLocked; }
    void SetLocked(bool locked)
    {
        if (std::exchange(isLocked, locked) != locked)
            Q_EMIT isLockedChanged();
    }

Q_SIGNALS:
    void isLockedChanged();

private:
    int buttonType = 0;
    VIEW_PART(ButtonComponent, button)
    bool isLocked = true;
};

}
