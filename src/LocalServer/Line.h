#pragma once

#include "Base/Event.h"

#include <string>

namespace LocalServer
{

// An open socket between a device and the server. The code that transports the frames raises OnHeard and subscribes to
// OnSaid. A feature of the server does the opposite. Both may close the line.
class Line
{
public:
    Base::Event<std::string> OnHeard; // from the device
    Base::Event<std::string> OnSaid;  // to the device
    Base::Event<> OnClosed;

    bool IsOpen() const { return isOpen; }

    void Close()
    {
        if (std::exchange(isOpen, false))
            OnClosed.Raise();
    }

private:
    bool isOpen = true;
};

}
