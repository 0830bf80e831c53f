#pragma once

#include <string>
#include <vector>

namespace Host
{

// One connection, from the attempt to open it to its end. Destroying this object closes the connection.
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
    virtual std::string GetError() const = 0; // why the connection is closed; never contains the address
    virtual void Send(const std::string& text) = 0;
    virtual std::vector<std::string> TakeFrames() = 0; // Returns all frames since the last call, the oldest first.
};

}
