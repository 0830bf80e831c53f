/*
 * Stands in for the real session: Begin changes the state and then tells the subscribers.
 */
#pragma once

#include "Tovrask.Plinthor/Timers/IAppSession.h"

namespace Tovrask::Plinthor::Testing
{

// A session for tests. The test starts it and sets its time.
class FakeAppSession : public IAppSession
{
public:
    TimeSpan duration;

    void Begin(int32_t newId)
    {
        id = newId;
        duration = TimeSpan();
        // Raised last, so that subscribers already see the new id and a duration of zero.
        onNewSession.Raise(id);
    }

    int32_t SessionId() const override { return id; }
    TimeSpan CurrentSessionRunningDuration() const override { return duration; }
    Subscription RegisterAndTriggerOnNewSessionEvent(std::function<void(int32_t)> action) override
    {
        // The action first runs at the next Begin, even if a session has already begun.
        return onNewSession.Subscribe(std::move(action));
    }

private:
    int32_t id = 0;
    Event<int32_t> onNewSession;
};

}
