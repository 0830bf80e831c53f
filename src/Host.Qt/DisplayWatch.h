#pragma once

#include <thread>

namespace Host
{

// Ends the program when its display is lost, for example after a logout. Without this class, Qt may wait forever for a
// picture to be drawn. Until the program ends, the player's folder stays locked, and the game cannot start again.
class DisplayWatch
{
public:
    DisplayWatch(); // watches X11; on Wayland, Qt itself notices a lost display in time
    explicit DisplayWatch(int connection);
    DisplayWatch(const DisplayWatch&) = delete;
    ~DisplayWatch();

private:
    int pipeEnds[2] = {-1, -1}; // Closing the second end wakes the thread.
    std::thread thread;
};

}
