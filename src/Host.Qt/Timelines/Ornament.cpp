#include "Host.Qt/Timelines/Ornament.h"

#include "Host/Platform.h"

#include <algorithm>

namespace Host
{

Ornament::Ornament(QQuickItem* parent) : Director(parent)
{
    clock = Manual; // Step moves the time.
    endMode = Loop;
    playsWhenEnabled = true;
}

void Ornament::OnEnabled()
{
    Director::OnEnabled();
    calm = {}; // restarts the time after which the loop comes to rest
    steps = Platform::Current().frames.During(FrameStage::Directors).Subscribe(this, &Ornament::Step);
}

void Ornament::OnDisabled()
{
    steps.End();
    Director::OnDisabled();
}

// Some seconds after the last touch, a short loop is played to its end and stops there, so that nothing stays tilted or
// half lit. A long loop, such as turning light, slows down.
void Ornament::Step(const Frame& frame)
{
    constexpr double LongestShortLoop = 6; // seconds
    const bool isShort = Duration() <= LongestShortLoop;
    const double relativeSpeed = calm.Follow(frame, parentItem() && parentItem()->isVisible());
    if (isShort && relativeSpeed < 1)
        FinishRound(frame.duration);
    else if (relativeSpeed > 0)
        Advance(frame.duration * relativeSpeed);
}

// Moves the time by at most `seconds`, but not beyond the start of the next round. There, the loop rests.
void Ornament::FinishRound(double seconds)
{
    constexpr double Moment = 0.001; // seconds
    const bool isAtRest = Time() <= Moment;
    if (isAtRest)
        return;

    // Without `Moment / 2`, the loop could stop just before its end instead of starting the next round.
    const double secondsLeft = (Duration() - Time() + Moment / 2) / speed;
    Advance(std::min(seconds, secondsLeft));
}

}
