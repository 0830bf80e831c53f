#pragma once

#include <string>

namespace Tovrask::Bravadon::SessionRecorder
{

// Records data of a session that the gestures do not contain, for example the analytics events.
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
