#pragma once

#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Tovrask.Bravadon.SessionRecorder/ISessionListener.h"
#include "Tovrask.Bravadon.SessionRecorder/ProceduralInputModule.h"
#include "Tovrask.Bravadon.SessionRecorder/RecordedSession.h"

#include <QtCore/QObject>

namespace Host
{
struct Frame;
}

namespace Tovrask::Bravadon::SessionRecorder
{

// Replays the gestures of a recorded session, on a screen of the recorded shape. The replay stops after the last
// gesture, or as soon as somebody touches the screen or presses a key.
class SessionPlayerComponent : public QObject
{
public:
    SessionPlayerComponent() = default;
    ~SessionPlayerComponent() override;

    Event<> OnStop;

    void AddSessionListener(std::shared_ptr<ISessionListener> listener) { listeners.push_back(std::move(listener)); }
    void Play(Ref<RecordedSession> recordedSession, float speed); // A speed of 1 is the recorded speed.
    void Stop();

private:
    bool eventFilter(QObject* window, QEvent* event) override;
    void Step(const Host::Frame& frame);
    void StartNextGestureIfDue();
    void SimulateGesture(const GestureData& gesture);
    bool IsDone() const;
    void EndReplay();

    bool isPlaying = false;
    bool hasRealInput = false;
    Ref<RecordedSession> currentSession;
    size_t nextGestureIndex = 0;
    double elapsedTime = 0;
    double timeAfterLastGesture = 0;
    float replaySpeed = 1;
    ProceduralInputModule input;
    std::optional<Host::SimulatedSafeArea> device;
    std::vector<std::shared_ptr<ISessionListener>> listeners;
    Subscription frameSubscription;
};

}
