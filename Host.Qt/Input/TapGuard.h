#pragma once

#include "Base/Event.h"

namespace Host
{

// Of a PointerArea whose taps take something from the player: it lights up some time after it has appeared. Faint, it
// takes no tap; bright, every one, unless another that counted or fell elsewhere came right before it.
class TapGuard
{
public:
    static constexpr double LeastSight = 0.8; // seconds. By then, whoever taps on blindly has seen it.
    static constexpr double LeastPace = 0.4;  // seconds, too. Two quick taps pay once.

    explicit TapGuard(double sight) : Sight(sight) {}

    const double Sight; // seconds. More than the least where the whole screen comes in with it.

    // Rises from 0 to 1 shortly before the moment from which a press counts.
    double Readiness() const { return readiness; }
    Base::Event<> OnReadinessChanged;

    void Begin(); // What it guards has just appeared.
    void End();

    bool TakePress();        // that has just come: whether it counts
    bool IsFlatHand() const; // Other fingers have followed that press.

private:
    void Watch();
    void Follow();
    void SetReadiness(double changed);
    double SecondsToWait() const;

    double readiness = 0;
    double seenSince = 0;
    int lastPress = 0;    // its number, of all
    double takenTime = 0; // of the last press that counted
    Base::Subscription frames;
    Base::Subscription resized;
};

}
