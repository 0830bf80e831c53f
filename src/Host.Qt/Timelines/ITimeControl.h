#pragma once

namespace Host
{

// An object that takes its time from a ControlClip while the clip is active.
class ITimeControl
{
public:
    virtual ~ITimeControl() = default;

    virtual void StartControl() = 0;
    virtual void SetControlTime(double seconds, double passedSeconds) = 0; // jumps to `seconds` if `passedSeconds` is 0
    virtual void StopControl() = 0;
};

}
