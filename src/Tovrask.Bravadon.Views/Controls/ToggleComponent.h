#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// A switch. Its timelines move `value` from off to on and back. Controls/Toggle.qml defines its look.
class ToggleComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double value MEMBER value NOTIFY valueChanged) // 0 is off, 1 is on
    Q_PROPERTY(QString clickedAudio MEMBER clickedAudio)

public:
    explicit ToggleComponent(QQuickItem* parent = nullptr);

    Base::Event<bool> OnClicked; // with the new state; a handler can undo the change by calling Toggle

    bool State() const { return value >= 0.5; } // During the animation, the value is in between.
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
