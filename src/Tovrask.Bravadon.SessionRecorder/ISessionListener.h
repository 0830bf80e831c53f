#pragma once

#include <string>

namespace Tovrask::Bravadon::SessionRecorder
{

// Records something besides the gestures of a session, under the same session id.
class ISessionListener
{
public:
    virtual ~ISessionListener() = default;

    virtual void StartListening(const std::string& sessionId) = 0;
    virtual void StopListening() = 0;
    virtual void SaveData(const std::string& sessionId) = 0;

    virtual bool HasHeardAll() const { return true; } // false while a replay has not sent everything that was recorded
};

}
