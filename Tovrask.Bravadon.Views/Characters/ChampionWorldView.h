#pragma once

#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/IProjectileOffset.h"
#include "Tovrask.Bravadon.Views/Effects/FxPlayer.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

namespace Tovrask::Bravadon::Views
{

// A champion with one body.
class ChampionWorldView : public Tovrask::Bravadon::Views::ChampionWorldViewBase, public IProjectileOffset
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::FxPlayer* fxPlayer MEMBER fxPlayer REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::Figure* championRenderer MEMBER championRenderer REQUIRED) // all that is drawn of it
    Q_PROPERTY(
        Tovrask::Bravadon::Animators::ChampionAnimatorController* animatorController MEMBER animatorController REQUIRED)
    Q_PROPERTY(QQuickItem* rigTransform MEMBER rigTransform REQUIRED) // where it stands
    Q_PROPERTY(QQuickItem* leftWristTransform MEMBER leftWristTransform REQUIRED)
    Q_PROPERTY(QQuickItem* rightWristTransform MEMBER rightWristTransform REQUIRED)
    Q_PROPERTY(QQuickItem* headTransform MEMBER headTransform REQUIRED)
    Q_PROPERTY(QQuickItem* projectileSpawnOffset MEMBER projectileSpawnOffset REQUIRED)

public:
    using ChampionWorldViewBase::ChampionWorldViewBase;

    void SetCharacter(const std::string& id) override { championRenderer->SetCharacter(QString::fromStdString(id)); }
    void SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig) override
    {
        championRenderer->SetMaterialOverride(materialOverrideConfig);
    }
    void ResetMaterial() override { championRenderer->ResetMaterial(); }

    IFxPlayer& FxPlayer() override { return *fxPlayer; }
    Animators::ChampionAnimatorController& AnimatorController() override { return *animatorController; }
    QQuickItem& RigPosition() const override { return *rigTransform; }
    QQuickItem& LeftWristTransform() const override { return *leftWristTransform; }
    QQuickItem& RightWristTransform() const override { return *rightWristTransform; }
    QQuickItem& HeadTransform() const override { return *headTransform; }
    QQuickItem* ProjectileSpawnOffsetTransform() const override { return projectileSpawnOffset; }

protected:
    void Setup() override;

private:
    Views::FxPlayer* fxPlayer = nullptr;
    Figure* championRenderer = nullptr;
    Animators::ChampionAnimatorController* animatorController = nullptr;
    QQuickItem* rigTransform = nullptr;
    QQuickItem* leftWristTransform = nullptr;
    QQuickItem* rightWristTransform = nullptr;
    QQuickItem* headTransform = nullptr;
    QQuickItem* projectileSpawnOffset = nullptr;
};

}
