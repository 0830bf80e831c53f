#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// For developers: slows the whole game down, speeds it up or pauses it.
class SpeedChangeButtonComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(SpeedChangeType changeType MEMBER changeType)
    Q_PROPERTY(float factor MEMBER factor)

public:
    enum SpeedChangeType
    {
        Decrease,
        Increase,
        Pause
    };
    Q_ENUM(SpeedChangeType)

    static inline bool IsSpeedChangeEnabled = false; // true shows all buttons that are created from now on

protected:
    void OnCreated() override;

private:
    void ChangeSpeed() const;

    VIEW_PART(ButtonComponent, button)
    SpeedChangeType changeType = Decrease;
    float factor = 1.5f;
};

}
