#pragma once

namespace Host
{

// What a control clip drives: its time is the clip's, as long as the clip lasts.
class ITimeControl
{
public:
    virtual ~ITimeControl() = default;

    virtual void StartControl() = 0;
    virtual void SetControlTime(double seconds, double passedSeconds) = 0; // When no time has passed, it jumps there.
    virtual void StopControl() = 0;
};

}
