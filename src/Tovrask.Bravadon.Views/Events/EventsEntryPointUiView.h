#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Navigation/GenericNotificationUiView.h"

namespace Tovrask::Bravadon::Views
{

// The button on the home screen that opens the events.
class EventsEntryPointUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOpen MEMBER isOpen NOTIFY isOpenChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnEntryButtonClicked() { return entryButton->OnClicked; }
    Event<> OnUnlockAnimationFinished;

    void PlayUnlockAnimation();
    void ShowGenericNotificationMessage(const std::string& text, const std::string& supplementaryText);
    void SetEventsButtonActiveVisualState(bool setActive) { setProperty("isOpen", setActive); }

Q_SIGNALS:
    void isOpenChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, entryButton)
    VIEW_PART(GenericNotificationUiView, genericNotification)
    HOST_PART(Director, unlockAnimation)

    bool isOpen = false;
};

}
