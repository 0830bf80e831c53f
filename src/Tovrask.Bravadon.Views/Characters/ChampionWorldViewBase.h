#pragma once

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Animators/ChampionAnimatorController.h"
#include "Tovrask.Bravadon.Views/Characters/Bone.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionSpawnEffectView.h"
#include "Tovrask.Bravadon.Views/Effects/IFxPlayer.h"
#include "Tovrask.Bravadon.Views/Effects/RagdollFxPlayer.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Config
{
struct ChampionMaterialOverrideConfig;
struct RaritiesCatalogEntry;
}

namespace Tovrask::Bravadon::Simulation
{
struct ChampionStatus;
}

namespace Tovrask::Bravadon::Views
{

class ArtifactAppliedView;
class ChampionStatusEffectView;

// A champion or minion in the world. The parent object sets its position and direction.
class ChampionWorldViewBase : public Host::WorldObject, public ICharacterWorldView, public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place a ChampionWorldView.")
    Q_PROPERTY(QString team READ Team NOTIFY teamChanged) // "Player" or "Enemy"; empty outside a board

public:
    using WorldObject::WorldObject;

    // Many champions share one template. This function selects the pictures by the champion's catalog id.
    virtual void SetCharacter(const std::string& id) = 0;

    bool IsEnabled() const override { return IsActiveInHierarchy(); }
    virtual Animators::ChampionAnimatorController& AnimatorController() = 0;

    // Parts of the drawing. WorldObject::PointOf returns their positions in the world.
    virtual QQuickItem& RigPosition() const = 0;
    virtual QQuickItem& LeftWristTransform() const = 0;
    virtual QQuickItem& RightWristTransform() const = 0;
    virtual QQuickItem& HeadTransform() const = 0;
    QQuickItem* GetBone(ChampionBone championBone) const; // null for Bone::None

    virtual void SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig) = 0;
    virtual void ResetMaterial() = 0;

    void SetTeamStatus(bool isPlayerTeam) { SetTeam(isPlayerTeam ? "Player" : "Enemy"); }
    virtual void SetWalking(bool isWalking);
    virtual void RotateTowardsCamera();

    void UpdateStatusEffects(const Simulation::ChampionStatus& championStatus);
    void DisableAllStatusEffects();

    Views::RagdollFxPlayer& RagdollFxPlayer() const { return *ragdollFxPlayer; }
    void PlaySpawnEffect(const Config::RaritiesCatalogEntry& championRarity);

    // The champion carries its artifacts until it returns to its pool.
    void EquipArtifact(const AssetBundles::ViewTemplate& artifactAppliedViewPrefab);
    void SetAttachArtifactsVisibility(bool isVisible);

    void OnRecycle() override;
    void OnRelease() override;

Q_SIGNALS:
    void teamChanged();

protected:
    void OnCreated() override;

    virtual void Setup();
    virtual void SetFrozen(bool isFrozen); // A frozen champion keeps its pose.
    void HandleFxStopped(FxComponent* fx) { OnFxStopped.Raise(this, fx); }

private:
    const QString& Team() const { return team; }
    void SetTeam(const QString& newTeam);

    QString team;
    HOST_PART(SceneObject, shadow)
    VIEW_PART(RagdollFxPlayer, ragdollFxPlayer)
    VIEW_PART(ChampionSpawnEffectView, spawnEffectView)
    std::vector<ChampionStatusEffectView*> statusEffectViews;
    std::vector<Host::ScenePointer<ArtifactAppliedView>> attachedArtifacts;
};

}
