#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// A reward that flies to its place. It is only visible during the flight.
class CollectAnimationComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double arcHeight MEMBER arcHeight)

public:
    using SceneObject::SceneObject;

    Event<> OnCompleted;

    // The flight starts at the screen position `from`, or at the current position if `from` is empty. After a flight,
    // the current position is the target. If the target moves, the flight follows the target.
    void Play(std::optional<Host::Vector2> from, Host::SceneObject& newTarget);

protected:
    void OnCreated() override;

private:
    void Move(float progress); // from 0 at the start to 1 at the target

    double arcHeight = 0;
    HOST_PART(Director, timeline)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> flight;
    QPointF start;
    Host::ScenePointer<Host::SceneObject> target;
    Subscription endSubscription;
};

}
