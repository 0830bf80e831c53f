#pragma once

#include <string>

namespace Tovrask::Bravadon::SessionRecorder
{

// Records data that is not part of the player's gestures, for example the analytics events of a session.
class ISessionListener
{
public:
    virtual ~ISessionListener() = default;

    virtual void StartListening(const std::string& sessionId) = 0;
    virtual void StopListening() = 0;
    virtual void SaveData(const std::string& sessionId) = 0;

    virtual bool HasHeardAll() const { return true; } // false until a replay has sent all recorded events
};

}
