#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Views
{

// Something that was won flies to its place. It can be seen only meanwhile.
class CollectAnimationComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double arcHeight MEMBER arcHeight)

public:
    using SceneObject::SceneObject;

    Event<> OnCompleted;

    // From a point of the screen, else from where it lies. It follows a target that moves.
    void Play(std::optional<Host::Vector2> from, Host::SceneObject& newTarget);

protected:
    void OnCreated() override;

private:
    void Move(float way);

    double arcHeight = 0;
    HOST_PART(Director, timeline)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> flight;
    QPointF start;
    Host::ScenePointer<Host::SceneObject> target;
    Subscription end;
};

}
