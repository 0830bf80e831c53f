#pragma once

#include "Base/Event.h"

namespace Host
{

// Protects players from accidental taps on a costly PointerArea. The area is faint when it appears, and lights up after
// some time. While it is faint, it takes no taps. Later it still refuses a quick tap after a tap elsewhere. Two quick
// taps count as one. If a third tap follows soon, the player meant all of them, and all three count.
class TapGuard
{
public:
    static constexpr double LeastSight = 0.8; // seconds that players need to notice the area, even if they are tapping
    static constexpr double LeastPace = 0.4;  // seconds between taps; after a shorter pause, a tap is "quick"
    // the longest pause in a row of taps, in seconds; longer than LeastPace, because nobody taps evenly
    static constexpr double LongestPause = 0.5;

    explicit TapGuard(double sight) : Sight(sight) {}

    const double Sight; // in seconds; can be more than LeastSight, for example if a whole screen appears with the area

    // Rises from 0 to 1 shortly before presses begin to count.
    double Readiness() const { return readiness; }
    Base::Event<> OnReadinessChanged;

    void Begin(); // Call this when the guarded area appears.
    void End();

    bool TryAcceptPress(); // Returns true if the latest press counts.
    // how many taps the latest press counts as; 2 if the press before it counts only now
    int Taps() const { return countedTaps; }
    bool IsFlatHand() const; // true if several fingers have followed the press

private:
    void StartWaiting();
    void UpdateReadiness();
    void SetReadiness(double newReadiness);
    double SecondsToWait() const;

    double readiness = 0;
    double seenSince = 0;
    int lastPress = 0;    // Press::number of the last press that TryAcceptPress has checked
    int pressesInRow = 0; // the presses that came soon after each other; 0 if the last one was too early
    int countedTaps = 0;  // how many taps the last press counts as; 0 if it was refused
    Base::Subscription frameSubscription;
    Base::Subscription resizeSubscription;
};

}
