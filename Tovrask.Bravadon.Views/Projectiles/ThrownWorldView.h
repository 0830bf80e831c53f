#pragma once

#include "Base/Event.h"
#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Projectiles/IViewDelayedDestruction.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Views
{

// What projectiles and the things that abilities throw onto tiles share.
class ThrownWorldView : public Host::WorldObject, public Pooling::IPoolable, public IViewDelayedDestruction
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place a ProjectileWorldView or a TileModifierUnitWorldView.")
    Q_PROPERTY(Host::WorldObject* projectileObject MEMBER projectileObject REQUIRED) // what is seen, with its trail
    Q_PROPERTY(Host::Director* hitDirector MEMBER hitDirector)
    Q_PROPERTY(Host::Director* disappearDirector MEMBER disappearDirector) // It must end by itself.

public:
    using WorldObject::WorldObject;

    virtual void OnHit();
    void PlayDelayedDestruction(Callback whenPlayed) override;

    void OnRecycle() override;
    void OnRelease() override;

protected:
    void OnCreated() override;

    Host::WorldObject& ProjectileObject() const { return *projectileObject; }

private:
    Host::WorldObject* projectileObject = nullptr;
    Host::Director* hitDirector = nullptr;
    Host::Director* disappearDirector = nullptr;
    std::vector<Host::Particles*> trailParticles;
    Subscription disappearEnd;
};

// Lies on a tile that an ability has changed: fire, ice.
class TileModifierUnitWorldView : public Tovrask::Bravadon::Views::ThrownWorldView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ThrownWorldView::ThrownWorldView;
};

}
