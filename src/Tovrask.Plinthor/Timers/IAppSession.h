#pragma once

#include "Base/Event.h"
#include "Base/Time.h"

#include <cstdint>
#include <functional>

namespace Tovrask::Plinthor
{

// A period in which the player uses the app. If the app was closed or in the background for more than three minutes, a
// new session begins.
class IAppSession
{
public:
    virtual ~IAppSession() = default;

    virtual int32_t SessionId() const = 0;                      // the session's number; counts all sessions
    virtual TimeSpan CurrentSessionRunningDuration() const = 0; // without the time in the background

    // Calls `action` with the number of each new session. If this start of the app began a session, also calls it at
    // once.
    virtual Subscription RegisterAndTriggerOnNewSessionEvent(std::function<void(int32_t)> action) = 0;
};

}
