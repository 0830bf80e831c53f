#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableComponent.h"

namespace Tovrask::Bravadon::Views
{

// A short effect from a pool, such as a word that flies up. When it has played, its owner returns it to the pool.
class PoolableTimelineComponent : public Tovrask::Bravadon::Views::PoolableComponent, public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT

public:
    using PoolableComponent::PoolableComponent;

    Event<PoolableTimelineComponent*> OnPlayed; // Handlers are removed when the effect returns to the pool.

    void Play();

    void OnRecycle() override;
    void OnRelease() override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    HOST_PART(Director, playableDirector)
    Subscription timelineEndSubscription;
};

}
