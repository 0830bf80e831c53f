#pragma once

#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

// Plays an effect after a random time while this component is enabled.
class TimerFxTriggerComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float minimumDuration MEMBER minimumDuration) // seconds
    Q_PROPERTY(float maximumDuration MEMBER maximumDuration)
    Q_PROPERTY(bool repeat MEMBER repeat)

public:
    ~TimerFxTriggerComponent() override { OnDisabled(); }

protected:
    void OnEnabled() override { ScheduleTimer(); }
    void OnDisabled() final;

private:
    void ScheduleTimer();

    VIEW_PART(FxComponent, fxComponent)
    float minimumDuration = 1;
    float maximumDuration = 1;
    bool repeat = true;
    std::shared_ptr<Timers::Timer> timer;
};

}
