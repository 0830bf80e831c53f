#pragma once

#include "Base/Event.h"

#include <string>

namespace LocalServer
{

// An open socket between a device and the server. Whoever carries it raises OnHeard and listens to OnSaid; a feature
// does the opposite. Either may close it.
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
