#pragma once

#include "Base/Event.h"
#include "Host/Scene/Geometry.h"

#include <set>

namespace Host
{

class FrameLoop;

enum class Key
{
    Back,      // the phone's back key, Escape
    Developer, // F4
};

// All touches and keys, also those that an item handles. Input between two frames is reported in the Input stage of the
// second frame. A mouse counts as a finger. Positions are in screen points, see IScreen.
class Input
{
public:
    explicit Input(FrameLoop& frames);

    // These events are about the finger that touched the screen last. They are also raised while touch is locked.
    Base::Event<Vector2> OnTouchBegan;
    Base::Event<Vector2> OnTouchEnded;

    // True if a finger or the mouse was down in this frame. If the system cancels a touch, OnTouchEnded is not raised.
    bool IsTouched() const { return isTouched; }

    // A press of any finger or the mouse. LastPress returns it at once, not only in the next frame.
    struct Press
    {
        int number = 0;   // the first is 1
        double pause = 0; // seconds since the previous press
    };
    const Press& LastPress() const { return lastPress; }

    bool WasReleased(Key key) const { return released.contains(key); } // True if the key was released in this frame.
    // Like WasReleased, but only the first call returns true.
    bool TakeRelease(Key key) { return released.erase(key) > 0; }

    // While touch is locked, items get no touches. If an item is pressed when the lock begins, it is released without a
    // click.
    void LockTouch(bool isLocked);
    bool IsTouchLocked() const { return isTouchLocked; }
    Base::Event<> OnTouchLockChanged;

    // Called by the window, and by tests. `time` is in seconds, from the clock of the system's events, which may
    // restart.
    void AddPress(Vector2 point, double time);
    void AddTouchEnded(Vector2 point) { arrivedTouches.push_back({.point = point, .hasEnded = true}); }
    void AddRelease(Key key) { arrivedKeys.insert(key); }
    void SetFingerDown(bool isAnyDown) { isFingerDown = isAnyDown; }

private:
    struct Touch
    {
        Vector2 point;
        bool hasEnded;
    };

    void Step();

    Base::Subscription frames;
    std::vector<Touch> arrivedTouches;
    std::set<Key> arrivedKeys;
    std::set<Key> released;
    Press lastPress;
    double lastPressTime = 0;
    bool isFingerDown = false;
    bool wasPressed = false; // true if there was a press since the last frame
    bool isTouched = false;
    bool isTouchLocked = false;
};

}
