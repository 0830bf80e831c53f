#pragma once

#include "Base/Event.h"
#include "Base/Time.h"

#include <cstdint>
#include <functional>

namespace Tovrask::Plinthor
{

// The player's current visit. It ends when the app was in the background for more than three minutes.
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
