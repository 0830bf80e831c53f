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

    virtual int32_t SessionId() const = 0;                      // counts all sessions
    virtual TimeSpan CurrentSessionRunningDuration() const = 0; // without the time in the background

    // Calls with the number of each new session, and at once when this start of the app began one.
    virtual Subscription RegisterAndTriggerOnNewSessionEvent(std::function<void(int32_t)> action) = 0;
};

}
