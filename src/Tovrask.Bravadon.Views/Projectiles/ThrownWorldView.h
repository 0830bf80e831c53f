#pragma once

#include "Base/Event.h"
#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Projectiles/IViewDelayedDestruction.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Views
{

// The common base of projectiles and hazards on the board.
class ThrownWorldView : public Host::WorldObject, public Pooling::IPoolable, public IViewDelayedDestruction
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place a ProjectileWorldView or a TileModifierUnitWorldView.")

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
    HOST_PART(WorldObject, projectileObject) // the visible part, with its trail
    OPTIONAL_HOST_PART(Director, hitDirector)
    // This timeline must end, because the view is released then. It must also restore everything that it changes,
    // because the view is used again.
    OPTIONAL_HOST_PART(Director, disappearDirector)
    std::vector<Host::Particles*> trailParticles;
    Subscription disappearEndSubscription;
};

// A hazard on the board, such as fire or ice.
class TileModifierUnitWorldView : public Tovrask::Bravadon::Views::ThrownWorldView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ThrownWorldView::ThrownWorldView;
};

}
