#pragma once

#include "Base/Event.h"

namespace Host
{

// Of a PointerArea whose taps take something from the player: refuses those that were meant for something else. No
// press counts before there was time to see what lies there, nor right after one elsewhere. Whoever has come here to
// tap, from another place or after a pause, only has to tap on. Whoever has tapped in this place before it was there
// must first pause.
class TapGuard
{
public:
    // Seconds.
    static constexpr double LeastSight = 1;
    static constexpr double LeastPause = 0.5;
    static constexpr double LeastRest = 0.8; // the pause after taps in this very place, as through a row of rewards
    static constexpr double LeastPace = 0.4; // Two quick taps pay once.

    static constexpr double LeastWay = 150; // to another place, in units of the stage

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
    bool isAimed = false; // It was meant for what lies here, though it may have come too early.
    double takenTime = 0; // of the last press that counted
    double strayTime = 0; // of the last one that was not aimed
    Base::Subscription frames;
    Base::Subscription resized;
};

}
