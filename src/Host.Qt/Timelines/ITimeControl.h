#pragma once

namespace Host
{

// An object that a control clip can drive. It has the clip's time as long as the clip lasts.
class ITimeControl
{
public:
    virtual ~ITimeControl() = default;

    virtual void StartControl() = 0;
    virtual void SetControlTime(double seconds, double passedSeconds) = 0; // jumps to `seconds` if `passedSeconds` is 0
    virtual void StopControl() = 0;
};

}
