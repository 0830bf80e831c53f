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

// A side's hero on its stand.
class HeroWorldView : public Host::WorldObject,
                      public ICharacterWorldView,
                      public IProjectileOffset,
                      public Pooling::IPoolable
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::FxPlayer* fxPlayer MEMBER fxPlayer REQUIRED)
    Q_PROPERTY(QQuickItem* shadowTransform MEMBER shadowTransform REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Animators::HeroAnimatorController* animatorController MEMBER animatorController REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::Figure* skinnedMeshRenderer MEMBER skinnedMeshRenderer
            REQUIRED) // all that is drawn of it
    Q_PROPERTY(QQuickItem* projectileSpawnOffset MEMBER projectileSpawnOffset REQUIRED)
    Q_PROPERTY(Host::Particles* glowParticles MEMBER glowParticles REQUIRED)
    Q_PROPERTY(Host::Director* turnDirector MEMBER turnDirector REQUIRED)
    Q_PROPERTY(Host::Director* glowDirector MEMBER glowDirector REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::LoopFxTriggerComponent* battleIdleActionTrigger MEMBER battleIdleActionTrigger
            REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::HeroTargetEventView* heroTargetEventView MEMBER heroTargetEventView)
    Q_PROPERTY(Host::Director* victoryDirector MEMBER victoryDirector)
    Q_PROPERTY(Host::Director* defeatDirector MEMBER defeatDirector)

public:
    using WorldObject::WorldObject;

    // All heroes share one template: this gives it their pictures. It is the id of the catalogs.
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
    QQuickItem& RigPosition() const { return *shadowTransform; } // where it stands
    QQuickItem* ProjectileSpawnOffsetTransform() const override { return projectileSpawnOffset; }

    void PlayTurnFx() { turnDirector->Play(); }
    void PlayHeroTargetEvent(const ChampionWorldViewBase& championTarget);
    void PlayBattleResultFx(bool won);
    void StopAllFxs();
    void SetBattleIdleActionEnabled(bool value) { battleIdleActionTrigger->Enabled = value; }
    void SetGlowEnabled(bool glowEnabled, bool extraGlowEnabled);

    void OnRelease() override;

protected:
    void OnCreated() override;

private:
    void HandleFxStopped(FxComponent* fx);

    Views::FxPlayer* fxPlayer = nullptr;
    QQuickItem* shadowTransform = nullptr;
    Animators::HeroAnimatorController* animatorController = nullptr;
    Figure* skinnedMeshRenderer = nullptr;
    QQuickItem* projectileSpawnOffset = nullptr;
    Host::Particles* glowParticles = nullptr;
    Host::Director* turnDirector = nullptr;
    Host::Director* glowDirector = nullptr;
    LoopFxTriggerComponent* battleIdleActionTrigger = nullptr;
    HeroTargetEventView* heroTargetEventView = nullptr;
    Host::Director* victoryDirector = nullptr;
    Host::Director* defeatDirector = nullptr;
};

}
