#pragma once

#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Views
{

// In the root of a template: its copies are kept for the next use.
class PoolableComponent : public Host::SceneObject, public Pooling::IPoolableComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int numberOfInstances MEMBER numberOfInstances) // that are kept
    Q_PROPERTY(bool growsOnDemand MEMBER growsOnDemand)        // Else all are made at the first use.
    Q_PROPERTY(bool neverGrows MEMBER neverGrows)              // Who comes too late gets none.

public:
    explicit PoolableComponent(QQuickItem* parent = nullptr) : SceneObject(parent)
    {
        setVisible(false); // It draws nothing itself.
    }

    Pooling::PoolSettings Settings() const override
    {
        return {numberOfInstances,
            neverGrows ? Pooling::PoolOverflowBehavior::Ignore : Pooling::PoolOverflowBehavior::CanGrow,
            growsOnDemand ? Pooling::PoolGrowthBehavior::OnDemand : Pooling::PoolGrowthBehavior::Prewarm};
    }

private:
    int numberOfInstances = 1;
    bool growsOnDemand = false;
    bool neverGrows = false;
};

}
