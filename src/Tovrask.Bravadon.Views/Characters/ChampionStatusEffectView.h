#pragma once

#include "Base/Event.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Simulation/Data/StatusEffects.h"
#include "Tovrask.Bravadon.Views/Characters/Bone.h"

namespace Tovrask::Bravadon::Views
{

// Shows a status of a champion as long as it lasts. The position in the template is the distance from the bone.
//   ChampionStatusEffectView { statusEffect: "Stun"; parentBone: Bone.Head; y: -30; ... }
class ChampionStatusEffectView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString statusEffect READ StatusEffectName WRITE SetStatusEffectName)
    Q_PROPERTY(Tovrask::Bravadon::Views::Bone::ChampionBone parentBone MEMBER parentBone)
    Q_PROPERTY(bool detachFromParent MEMBER detachFromParent)

public:
    using SceneObject::SceneObject;

    Event<Simulation::StatusEffects> OnEffectStarted;
    Event<Simulation::StatusEffects> OnEffectEnded;

    Simulation::StatusEffects VfxStatusEffect() const { return statusEffect; }
    ChampionBone ParentBone() const { return parentBone; }

    void Init();
    void UpdateStatusEffect(bool isStatusActive);
    void PlaceAt(const QQuickItem& anchor);

protected:
    void OnDestroyed() override;

private:
    QString StatusEffectName() const;
    void SetStatusEffectName(const QString& name);

    bool IsOnDisableDirectorPlaying() const { return onDisableDirector && onDisableDirector->IsPlaying(); }
    void SetStatus(bool isStatusActive);
    void PlayOnDisableTimeline();
    void DetachFxTransform();

    Simulation::StatusEffects statusEffect{};
    OPTIONAL_HOST_PART(Director, onDisableDirector) // plays when the status ends
    ChampionBone parentBone = Bone::None;
    bool detachFromParent = false;
    OPTIONAL_HOST_PART(WorldObject, fxTransform) // stays in its place if detachFromParent is set

    QPointF offsetPosition;
    bool isViewActive = false;
    Subscription disableEndSubscription;
};

}
