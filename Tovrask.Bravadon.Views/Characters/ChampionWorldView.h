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
    VIEW_PART(FxPlayer, fxPlayer)
    VIEW_PART(Figure, championRenderer) // all that is drawn of it
    PART(Tovrask::Bravadon::Animators::ChampionAnimatorController, animatorController)
    PART(QQuickItem, rigTransform) // where it stands
    PART(QQuickItem, leftWristTransform)
    PART(QQuickItem, rightWristTransform)
    PART(QQuickItem, headTransform)
    PART(QQuickItem, projectileSpawnOffset)
};

}
