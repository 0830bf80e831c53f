#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

// A run of a timeline without some of its tracks. Without a timeline it takes no time.
class TimelineEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Host::Track> muteTracks READ MuteTracks)

public:
    float PlayTimelineEntry(); // from the start; answers how many seconds it lasts
    void Stop();

private:
    QQmlListProperty<Host::Track> MuteTracks() { return {this, &muteTracks}; }

    OPTIONAL_HOST_PART(Director, transition)
    QList<Host::Track*> muteTracks;
};

// Part of a director. Fixes the pose that its timeline leaves:
//   Director { TimelinePlaybackComponent { behaviourOnStop: TimelinePlaybackComponent.ForceFirstFrame } ... }
class TimelinePlaybackComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(PlaybackStopBehaviour behaviourOnDisable MEMBER behaviourOnDisable)
    Q_PROPERTY(PlaybackStopBehaviour behaviourOnStop MEMBER behaviourOnStop)

public:
    enum PlaybackStopBehaviour
    {
        None,
        ForceFirstFrame,
        ForceLastFrame,
        Destroy
    };
    Q_ENUM(PlaybackStopBehaviour)

    using SceneObject::SceneObject;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Leave(PlaybackStopBehaviour behaviour);

    PlaybackStopBehaviour behaviourOnDisable = None;
    PlaybackStopBehaviour behaviourOnStop = None;
    Host::Director* timeline = nullptr;
    Subscription stopped;
};

}
