#include "Tovrask.Bravadon.SessionRecorder/BravadonSessionListener.h"

#include "Host/Files.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.SessionRecorder/RecordedSession.h"
#include "Tovrask.Plinthor/Analytics/BigQueryManager.h"

namespace Tovrask::Bravadon::SessionRecorder
{

using Plinthor::BigQueryEventData;

namespace
{

constexpr const char* Id = "BqEvents";

std::string BqToString(const BigQueryEventData& event)
{
    return event.GroupId + ", " + event.EventId + ", " + event.P1.value_or("") + ", " + event.P2.value_or("");
}

// Only compares the names of the events and the texts P1 and P2. Times and amounts may differ.
bool IsSame(const BigQueryEventData& a, const BigQueryEventData& b)
{
    return std::tie(a.GroupId, a.EventId, a.P1, a.P2) == std::tie(b.GroupId, b.EventId, b.P1, b.P2);
}

}

void BravadonSessionListener::StartListening(const std::string&)
{
    bqEvents = {};
    eventSubscription = Need(Plinthor::BigQueryManager::TryGetCurrent())
                            .OnAddEvent.Subscribe(
                                [this](const std::string& event) { bqEvents.Add(ReadJson<BigQueryEventData>(event)); });
}

void BravadonSessionListener::SaveData(const std::string& sessionId)
{
    Host::Platform::Current().files->Write(GetSessionPath(sessionId, Id), WriteJson(bqEvents));
}

void BravadonSessionListener::Expect(const std::string& previousSessionId)
{
    expected = ReadSessionRecord<Events>(previousSessionId, Id);
}

std::string BravadonSessionListener::GetDiff() const
{
    for (size_t i = 0; i < expected.size(); ++i)
    {
        const BigQueryEventData& expectedEvent = *expected[i];
        if (i >= bqEvents.size())
            return "Missing event:\n" + BqToString(expectedEvent);
        if (!IsSame(expectedEvent, *bqEvents[i]))
            return BqToString(expectedEvent) + "\n!=\n" + BqToString(*bqEvents[i]);
    }
    return {}; // Later events are not compared, because the recording ended here.
}

}
