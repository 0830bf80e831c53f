#pragma once

#include <string>
#include <vector>

namespace Host
{

// One connection, from the attempt to open it to its end. It is closed when it is destroyed.
class IWebSocket
{
public:
    enum class State
    {
        Opening,
        Open,
        Closed,
    };

    virtual ~IWebSocket() = default;

    virtual State GetState() const = 0;
    virtual std::string GetError() const = 0; // Why it is closed. Never tells the address.
    virtual void Send(const std::string& text) = 0;
    virtual std::vector<std::string> TakeFrames() = 0; // All that arrived since the last call, the oldest first.
};

}
