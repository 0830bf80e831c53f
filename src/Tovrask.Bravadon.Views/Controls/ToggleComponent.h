#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// A switch. Its timelines move the value from off to on and back. Controls/Toggle.qml gives it its look.
class ToggleComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double value MEMBER value NOTIFY valueChanged) // from 0, off, to 1, on
    Q_PROPERTY(QString clickedAudio MEMBER clickedAudio)

public:
    explicit ToggleComponent(QQuickItem* parent = nullptr);

    Base::Event<bool> OnClicked; // with the state that it is going to. A listener that refuses it toggles back.

    bool State() const { return value >= 0.5; } // An animated switch is on its way for a moment.
    void Toggle(bool state, bool animate);      // Does not raise OnClicked.

Q_SIGNALS:
    void valueChanged();

private:
    void OnClick();

    double value = 0;
    OPTIONAL_HOST_PART(Director, toggleOnTimeline)
    OPTIONAL_HOST_PART(Director, toggleOffTimeline)
    QString clickedAudio;
};

}
