#include "Host/Input/Input.h"

#include "Host/FrameLoop.h"

namespace Host
{

Input::Input(FrameLoop& frames) : frames(frames.During(FrameStage::Input).Subscribe(this, &Input::Step)) {}

void Input::AddPress(Vector2 point, double time)
{
    wasPressed = true;
    // If the clock has restarted, the difference is negative. It must not look like a very short pause.
    lastPress = {.number = lastPress.number + 1, .pause = std::abs(time - lastPressTime)};
    lastPressTime = time;
    arrivedTouches.push_back({.point = point, .hasEnded = false});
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
    isTouched = wasPressed || isFingerDown; // A short touch may begin and end between two frames.
    wasPressed = false;
    Base::RunAll(std::exchange(arrivedTouches, {}),
        [this](const Touch& touch)
        {
            if (touch.hasEnded)
                OnTouchEnded.Raise(touch.point);
            else
                OnTouchBegan.Raise(touch.point);
        });
}

}
