#pragma once

#include "Host/Scene/Geometry.h"
#include "Tovrask.Bravadon.SessionRecorder/ISessionListener.h"
#include "Tovrask.Bravadon.SessionRecorder/RecordedSession.h"

namespace Tovrask::Bravadon::SessionRecorder
{

// Records all gestures until Stop is called. During this time, lists scroll without inertia. Otherwise, a replay would
// scroll to slightly different positions.
class SessionRecorderComponent
{
public:
    SessionRecorderComponent() = default;
    ~SessionRecorderComponent();
    SessionRecorderComponent(const SessionRecorderComponent&) = delete;
    SessionRecorderComponent& operator=(const SessionRecorderComponent&) = delete;

    void AddCustomRecorder(std::shared_ptr<ISessionListener> listener) { listeners.push_back(std::move(listener)); }

    void StartRecording(const std::string& userState); // userState is the saved player.
    void Stop();                                       // Stores the session.

    static std::vector<std::string> GetAllSessionId();
    static std::string LoadSessionUserData(const std::string& sessionId);
    static Ref<RecordedSession> LoadSessionData(const std::string& sessionId);

private:
    std::string CurrentSessionId() const { return startTime.ToText("yyyy-dd-M-HH-mm-ss"); }
    void StartGesture(Host::Vector2 position);
    void EndGesture(Host::Vector2 position);
    Ref<TouchData> NewTouch(Host::Vector2 position) const;
    void EndRecording();

    bool recording = false;
    DateTime startTime;
    double timeElapsed = 0; // in seconds
    List<Ref<GestureData>> sessionTouches;
    Ref<GestureData> currentGesture; // null if no finger is down
    std::vector<std::shared_ptr<ISessionListener>> listeners;
    Subscriptions subscriptions;
};

}
