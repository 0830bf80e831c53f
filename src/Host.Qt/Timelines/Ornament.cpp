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
    constexpr double LongestRound = 6; // seconds
    constexpr double Moment = 0.001;   // seconds
    const double liveliness = calm.Follow(frame, parentItem() && parentItem()->isVisible());
    if (Duration() > LongestRound)
    {
        if (liveliness > 0)
            Advance(frame.duration * liveliness);
        return;
    }

    if (liveliness == 1)
        return Advance(frame.duration);
    const bool isAtRest = Time() <= Moment;
    if (isAtRest)
        return;

    // With half a moment more, the last step passes the end, and the loop rests at its start.
    const double secondsLeft = (Duration() - Time() + Moment / 2) / speed;
    Advance(std::min<double>(frame.duration, secondsLeft));
}

}
