#pragma once

#include <thread>

namespace Host
{

// Ends the program when its display is gone, as after a logout. Qt does so, too, but may first wait for ever for a
// picture to be drawn. Such a program would keep the player's folder locked.
class DisplayWatch
{
public:
    DisplayWatch(); // Watches X11. Wayland tells Qt in time.
    explicit DisplayWatch(int connection);
    DisplayWatch(const DisplayWatch&) = delete;
    ~DisplayWatch();

private:
    int end[2] = {-1, -1}; // a pipe that wakes the thread
    std::thread thread;
};

}
