#include "Host/Input/Input.h"

#include "Host/FrameLoop.h"

namespace Host
{

Input::Input(FrameLoop& frames) : frames(frames.During(FrameStage::Input).Subscribe(this, &Input::Step)) {}

void Input::LockTouch(bool locked)
{
    if (locked == isTouchLocked)
        return;

    isTouchLocked = locked;
    OnTouchLockChanged.Raise();
}

void Input::Step()
{
    released = std::exchange(arrivedKeys, {});
    Base::RunAll(std::exchange(arrivedTouches, {}),
        [this](const Touch& touch) { (touch.hasEnded ? OnTouchEnded : OnTouchBegan).Raise(touch.point); });
}

}
