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

void Input::AddTouchBegan(Vector2 point)
{
    touchPoint = point;
    arrivedTouches.push_back({point, false});
}

void Input::AddTouchEnded(Vector2 point)
{
    touchPoint = point;
    arrivedTouches.push_back({point, true});
}

void Input::Step()
{
    released = std::exchange(arrivedKeys, {});
    Base::RunAll(std::exchange(arrivedTouches, {}),
        [this](const Touch& touch) { (touch.hasEnded ? OnTouchEnded : OnTouchBegan).Raise(touch.point); });
}

}
