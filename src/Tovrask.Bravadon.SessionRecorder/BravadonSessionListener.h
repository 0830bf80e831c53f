#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.SessionRecorder/ISessionListener.h"
#include "Tovrask.Plinthor/Analytics/BigQueryEventBuilder.h"

namespace Tovrask::Bravadon::SessionRecorder
{

// Records the analytics events of a session. If the session is played again, it should send the same events.
class BravadonSessionListener : public ISessionListener
{
public:
    void StartListening(const std::string& sessionId) override;
    void StopListening() override { eventSubscription.End(); }
    void SaveData(const std::string& sessionId) override;

    void Expect(const std::string& previousSessionId); // Throws if the events of that session cannot be read.
    bool HasHeardAll() const override { return bqEvents.size() >= expected.size(); }
    std::string GetDiff() const; // the first event that is missing or differs; empty if there is none

private:
    using Events = List<Ref<Plinthor::BigQueryEventData>>;

    Events bqEvents;
    Events expected;
    Subscription eventSubscription;
};

}
