#pragma once

namespace Host
{

struct Frame;

// Lets what adorns a page come to rest some seconds after the last touch. While anything moves, the whole window is
// drawn 60 times a second, which empties the battery.
class Calm
{
public:
    static constexpr double SecondsOfLife = 8;
    static constexpr double SecondsOfSlowing = 2;

    // How quickly it moves in this frame: from 0, at rest, to 1. What was hidden moves when it is seen again.
    double Follow(const Frame& frame, bool isSeen);

private:
    double secondsAlone = 0; // without a touch
    double speed = 1;
};

}
