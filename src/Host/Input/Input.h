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

// Touches and keys, whatever item takes them. What arrives between two frames is seen in the second one's Input stage.
// A mouse counts as a finger. Points are screen points.
class Input
{
public:
    explicit Input(FrameLoop& frames);

    // The last finger to come down. Both come also while touch is locked.
    Base::Event<Vector2> OnTouchBegan;
    Base::Event<Vector2> OnTouchEnded;

    // Whether any finger was down in this frame, or the mouse. What the system takes away ends without OnTouchEnded.
    bool IsTouched() const { return isTouched; }

    // Of any finger, or the mouse. Known at once, not only in the next frame.
    struct Press
    {
        int number = 0;   // the first is 1
        double pause = 0; // seconds since the one before
    };
    const Press& LastPress() const { return lastPress; }

    bool WasReleased(Key key) const { return released.contains(key); } // in this frame
    bool TakeRelease(Key key) { return released.erase(key) > 0; }      // The same, but nobody else sees it then.

    // While locked, no item gets touches. What is held down when the lock begins is let go without a click.
    void LockTouch(bool isLocked);
    bool IsTouchLocked() const { return isTouchLocked; }
    Base::Event<> OnTouchLockChanged;

    // What the window reports, or a test.
    void AddPress(Vector2 point, double time); // in seconds, by the clock of the system's events, which may begin anew
    void AddTouchEnded(Vector2 point) { arrivedTouches.push_back({point, true}); }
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
    bool wasPressed = false; // since the last frame
    bool isTouched = false;
    bool isTouchLocked = false;
};

}
