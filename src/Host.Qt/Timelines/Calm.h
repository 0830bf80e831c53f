#pragma once

namespace Host
{

struct Frame;

// Lets decorations of a page come to rest some seconds after the last touch. While anything moves, the whole window is
// drawn 60 times a second, which empties the battery.
class Calm
{
public:
    static constexpr double SecondsOfLife = 8;
    static constexpr double SecondsOfSlowing = 2;

    // Returns the decoration's speed in this frame, from 0 (at rest) to 1. A hidden decoration moves again when it
    // becomes visible.
    double Follow(const Frame& frame, bool isSeen);

private:
    double secondsAlone = 0; // since the last touch, or since the decoration became visible
    double speed = 1;
};

}
