#include "Host/Input/Input.h"

#include "Host/FrameLoop.h"

namespace Host
{

Input::Input(FrameLoop& frames) : loop(frames), frames(frames.During(FrameStage::Input).Subscribe(this, &Input::Step))
{
}

void Input::AddPress()
{
    const double now = loop.Current().realTime;
    lastPress = {lastPress.number + 1, now - std::exchange(lastPressTime, now)};
    wasPressed = true;
}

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
    isTouched = std::exchange(wasPressed, false) || isFingerDown;
    Base::RunAll(std::exchange(arrivedTouches, {}),
        [this](const Touch& touch) { (touch.hasEnded ? OnTouchEnded : OnTouchBegan).Raise(touch.point); });
}

}
