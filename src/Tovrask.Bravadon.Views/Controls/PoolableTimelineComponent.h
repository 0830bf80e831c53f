#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Controls/PoolableComponent.h"

namespace Tovrask::Bravadon::Views
{

// A short effect of a pool, such as a word that flies up. Its owner gives it back when it has played.
class PoolableTimelineComponent : public Tovrask::Bravadon::Views::PoolableComponent, public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT

public:
    using PoolableComponent::PoolableComponent;

    Event<PoolableTimelineComponent*> OnPlayed; // Forgets its handlers when it is given back.

    void Play();

    void OnRecycle() override;
    void OnRelease() override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    HOST_PART(Director, playableDirector)
    Subscription stopped;
};

}
