#pragma once

#include "Base/Event.h"

namespace Host
{

// Of a PointerArea whose taps take something from the player: it lights up some time after it has appeared. Faint, it
// takes no tap; bright, all but a quick one after a tap elsewhere. And two quick taps are one, until a third tells that
// each was meant.
class TapGuard
{
public:
    static constexpr double LeastSight = 0.8;   // seconds. By then, whoever taps on blindly has seen it.
    static constexpr double LeastPace = 0.4;    // seconds, too. A tap that comes sooner is a quick one.
    static constexpr double LongestPause = 0.5; // within a row: nobody taps as evenly as a clock.

    explicit TapGuard(double sight) : Sight(sight) {}

    const double Sight; // seconds. More than the least where the whole screen comes in with it.

    // Rises from 0 to 1 shortly before the moment from which a press counts.
    double Readiness() const { return readiness; }
    Base::Event<> OnReadinessChanged;

    void Begin(); // What it guards has just appeared.
    void End();

    bool TakePress();                 // that has just come: whether it counts
    int Taps() const { return taps; } // for which that press stands: the third of a row may bring the second
    bool IsFlatHand() const;          // Other fingers have followed that press.

private:
    void Watch();
    void Follow();
    void SetReadiness(double changed);
    double SecondsToWait() const;

    double readiness = 0;
    double seenSince = 0;
    int lastPress = 0; // its number, of all
    int row = 0;       // so many have come, one soon after the other. None: the last one was too early.
    int taps = 0;
    Base::Subscription frames;
    Base::Subscription resized;
};

}
