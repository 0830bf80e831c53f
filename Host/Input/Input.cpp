#include "Host/Input/Input.h"

#include "Host/FrameLoop.h"

namespace Host
{

Input::Input(FrameLoop& frames) : loop(frames), frames(frames.During(FrameStage::Input).Subscribe(this, &Input::Step))
{
}

void Input::AddPress(Vector2 point)
{
    const double pause = std::exchange(wasPressed, true) ? 0 : loop.Current().realTime - lastPressTime;
    lastPress = {lastPress.number + 1, pause};
    arrivedTouches.push_back({point, false});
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
    if (wasPressed)
        lastPressTime = loop.Current().realTime; // A long frame after it is no pause: more may have come meanwhile.
    isTouched = std::exchange(wasPressed, false) || isFingerDown;
    Base::RunAll(std::exchange(arrivedTouches, {}),
        [this](const Touch& touch) { (touch.hasEnded ? OnTouchEnded : OnTouchBegan).Raise(touch.point); });
}

}
