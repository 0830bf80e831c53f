#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Views
{

// Place this component in the root of a template. Released instances of this template are then kept for the next use.
class PoolableComponent : public Host::SceneObject, public Pooling::IPoolableComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int numberOfInstances MEMBER numberOfInstances) // the number of instances that TrimInstances keeps
    Q_PROPERTY(bool growsOnDemand MEMBER growsOnDemand)        // If false, all instances are created at the first use.
    Q_PROPERTY(bool neverGrows MEMBER neverGrows) // If true and all instances are in use, the pool returns null.

public:
    explicit PoolableComponent(QQuickItem* parent = nullptr) : SceneObject(parent)
    {
        setVisible(false); // This component draws nothing.
    }

    Pooling::PoolSettings Settings() const override
    {
        using Pooling::PoolGrowthBehavior;
        using Pooling::PoolOverflowBehavior;
        return {
            .numberOfInstances = numberOfInstances,
            .poolOverflowBehavior = neverGrows ? PoolOverflowBehavior::Ignore : PoolOverflowBehavior::CanGrow,
            .poolGrowthBehavior = growsOnDemand ? PoolGrowthBehavior::OnDemand : PoolGrowthBehavior::Prewarm,
        };
    }

private:
    int numberOfInstances = 1;
    bool growsOnDemand = false;
    bool neverGrows = false;
};

}
