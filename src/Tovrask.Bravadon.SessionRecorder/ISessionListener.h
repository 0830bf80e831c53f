#pragma once

#include <string>

namespace Tovrask::Bravadon::SessionRecorder
{

// Records something beside the gestures, under the same id.
class ISessionListener
{
public:
    virtual ~ISessionListener() = default;

    virtual void StartListening(const std::string& sessionId) = 0;
    virtual void StopListening() = 0;
    virtual void SaveData(const std::string& sessionId) = 0;

    virtual bool HasHeardAll() const { return true; } // that it expects of a session that is played again
};

}
