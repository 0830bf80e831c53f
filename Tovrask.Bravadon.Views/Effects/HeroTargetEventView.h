#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Bravadon::Views
{

class ChampionWorldViewBase;

// What a hero does to a champion from afar.
class HeroTargetEventView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::WorldObject* fxTransform MEMBER fxTransform REQUIRED) // appears where the champion stands
    Q_PROPERTY(Host::Director* fxDirector MEMBER fxDirector REQUIRED)

public:
    using SceneObject::SceneObject;

    void Play(const ChampionWorldViewBase& target);

protected:
    void OnDestroyed() override;

private:
    Host::WorldObject* fxTransform = nullptr;
    Host::Director* fxDirector = nullptr;
};

}
