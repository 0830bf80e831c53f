#pragma once

#include "Host.Qt/Sprites/Particles.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Animators/HeroAnimatorController.h"
#include "Tovrask.Bravadon.Views/Characters/IProjectileOffset.h"
#include "Tovrask.Bravadon.Views/Effects/FxPlayer.h"
#include "Tovrask.Bravadon.Views/Effects/HeroTargetEventView.h"
#include "Tovrask.Bravadon.Views/Effects/LoopFxTriggerComponent.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Pooling/IPoolable.h"

namespace Tovrask::Bravadon::Views
{

// A hero that stands in the world, for example beside a board or on the home screen.
class HeroWorldView
    : public Host::WorldObject,
      public ICharacterWorldView,
      public IProjectileOffset,
      public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT

public:
    using WorldObject::WorldObject;

    // All heroes share one template. This function selects the pictures by the hero's catalog id.
    void SetCharacter(const std::string& id) { skinnedMeshRenderer->SetCharacter(QString::fromStdString(id)); }

    void SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig)
    {
        skinnedMeshRenderer->SetMaterialOverride(materialOverrideConfig);
    }
    void ResetMaterial() { skinnedMeshRenderer->ResetMaterial(); }

    bool IsEnabled() const override { return IsActiveInHierarchy(); }
    IFxPlayer& FxPlayer() override { return *fxPlayer; }
    Animators::HeroAnimatorController& AnimatorController() const { return *animatorController; }
    Host::Director& GlowDirector() const { return *glowDirector; }
    QQuickItem& ShadowTransform() const { return *shadowTransform; }
    QQuickItem& RigTransform() const { return *skinnedMeshRenderer; }
    QQuickItem& RigPosition() const { return *shadowTransform; } // The hero stands at the middle of this item.
    QQuickItem* ProjectileSpawnOffsetTransform() const override { return projectileSpawnOffset; }

    void SetHeroAffectedByReward(bool isAffected); // true while the player looks at a reward that affects the hero
    void TryEnableAlternativeIdleAnimation(bool isEnabled);
    void PlayTurnFx() { turnDirector->Play(); }
    void PlayHeroTargetEvent(const ChampionWorldViewBase& championTarget);
    void PlayBattleResultFx(bool won);
    void StopAllFxs();
    void SetBattleIdleActionEnabled(bool value) { battleIdleActionTrigger->Enabled = value; }
    void SetGlowEnabled(bool glowEnabled, bool extraGlowEnabled);

    // These functions are used outside of battles.
    void SetIdleActionEnabled(bool value) { idleActionTrigger->Enabled = value; }
    void ForceHeroSpecialIdleAnimation(); // Until this animation ends, no idle action plays.
    void StopHeroSpecialIdleAnimation() { heroDetailsUpgradeAnimationDirector->Stop(); }
    void PlayHeroUpgradeDirector();
    void PlayArtifactActivatedFx() { artifactActivatedDirector->Play(); }
    void SetLockStatus(bool isLocked); // Darkens a locked hero until little more than its outline is visible.

    void OnRelease() override;

protected:
    void OnCreated() override;

private:
    void HandleFxStopped(FxComponent* fx);

    VIEW_PART(FxPlayer, fxPlayer)
    PART(QQuickItem, shadowTransform)
    PART(Tovrask::Bravadon::Animators::HeroAnimatorController, animatorController)
    VIEW_PART(Figure, skinnedMeshRenderer) // the hero's body
    PART(QQuickItem, projectileSpawnOffset)
    HOST_PART(Director, rewardSelectedDirector)
    HOST_PART(Director, rewardDeselectedDirector)
    OPTIONAL_HOST_PART(Director, alternativeIdleDirector)
    HOST_PART(Particles, glowParticles)
    HOST_PART(Director, turnDirector)
    HOST_PART(Director, glowDirector)
    VIEW_PART(LoopFxTriggerComponent, battleIdleActionTrigger)
    OPTIONAL_VIEW_PART(HeroTargetEventView, heroTargetEventView)
    OPTIONAL_HOST_PART(Director, victoryDirector)
    OPTIONAL_HOST_PART(Director, defeatDirector)
    VIEW_PART(LoopFxTriggerComponent, idleActionTrigger)
    HOST_PART(Director, heroDetailsUpgradeDirector)          // the light effect
    HOST_PART(Director, heroDetailsUpgradeAnimationDirector) // the hero's movement
    HOST_PART(Director, artifactActivatedDirector)
    HOST_PART(Director, heroLockedDirector)
    Subscription specialIdleEndSubscription;
};

}
