#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

// Plays a timeline without some of its tracks. If no timeline is set, the duration is 0.
class TimelineEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Host::Track> muteTracks READ MuteTracks)

public:
    float PlayTimelineEntry(); // plays from the start and returns the duration in seconds
    void Stop();

private:
    QQmlListProperty<Host::Track> MuteTracks() { return {this, &muteTracks}; }

    OPTIONAL_HOST_PART(Director, transition)
    QList<Host::Track*> muteTracks;
};

// Part of a director. Defines what is shown after the timeline has stopped or was disabled:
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
    void ApplyStopBehaviour(PlaybackStopBehaviour behaviour);

    PlaybackStopBehaviour behaviourOnDisable = None;
    PlaybackStopBehaviour behaviourOnStop = None;
    Host::Director* timeline = nullptr;
    Subscription stopped;
};

}
