#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <functional>

namespace Tovrask::Bravadon::Views
{

// Updates the battle while this object is active, once a frame and in game time.
class SimulationUpdaterComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int ticksPerSecond MEMBER ticksPerSecond)

public:
    using SceneObject::SceneObject;

    std::function<void(float seconds)> OnUpdate;

    int TicksPerSecond() const { return ticksPerSecond; }

protected:
    void OnEnabled() override;
    void OnDisabled() override { frameSubscription.End(); }

private:
    int ticksPerSecond = 60;
    Subscription frameSubscription;
};

// Contains the updater of a battle, and references to the colours of ghosts and of the dark faction.
class SimulationWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString championGhostOverride MEMBER championGhostOverride)
    Q_PROPERTY(QString championDarkFactionOverride MEMBER championDarkFactionOverride)

public:
    using SceneObject::SceneObject;

    SimulationUpdaterComponent& SimulationUpdater() const { return *simulationUpdater; }
    AssetReference ChampionGhostOverride() const { return AssetReference(championGhostOverride.toStdString()); }
    AssetReference ChampionDarkFactionOverride() const
    {
        return AssetReference(championDarkFactionOverride.toStdString());
    }

private:
    VIEW_PART(SimulationUpdaterComponent, simulationUpdater)
    QString championGhostOverride;
    QString championDarkFactionOverride;
};

}
