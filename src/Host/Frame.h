#pragma once

#include <cstdint>

namespace Host
{

// One step of the game, 60 a second. Times are in seconds.
struct Frame
{
    int64_t number = 0;         // the first frame is 1
    float duration = 0;         // game time that passes in this frame: 0 while the game is paused
    float unscaledDuration = 0; // duration without the time scale, never longer than LongestFrame
    double gameTime = 0;        // sum of all durations
    double realTime = 0;        // sum of the real durations, which may be longer than LongestFrame
};

// A frame that took longer counts as this long. Otherwise, hundreds of battle ticks would have to run at once after a
// long frame.
constexpr float LongestFrame = 0.33f;

}
