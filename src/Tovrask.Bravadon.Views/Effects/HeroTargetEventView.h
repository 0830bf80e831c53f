#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Bravadon::Views
{

class ChampionWorldViewBase;

// Shows what a hero does to a champion from afar.
class HeroTargetEventView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Play(const ChampionWorldViewBase& target);

protected:
    void OnDestroyed() override;

private:
    HOST_PART(WorldObject, fxTransform) // appears where the champion stands
    HOST_PART(Director, fxDirector)
};

}
