#pragma once

#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Characters/IProjectileOffset.h"
#include "Tovrask.Bravadon.Views/Effects/FxPlayer.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

namespace Tovrask::Bravadon::Views
{

// A champion. Its template may contain a second figure, the beast. It may also name another character, whose pictures
// are shown when the champion is transfigured.
class ChampionWorldView : public Tovrask::Bravadon::Views::ChampionWorldViewBase, public IProjectileOffset
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString transfiguredCharacter MEMBER transfiguredCharacter) // such as "Wolf"; empty for no change
    Q_PROPERTY(bool isTransfigured MEMBER isTransfigured NOTIFY isTransfiguredChanged)

public:
    using ChampionWorldViewBase::ChampionWorldViewBase;

    void SetCharacter(const std::string& id) override;
    void SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig) override;
    void ResetMaterial() override;
    void SetWalking(bool isWalking) override;
    void OnRelease() override;

    IFxPlayer& FxPlayer() override { return *fxPlayer; }
    Animators::ChampionAnimatorController& AnimatorController() override { return *animatorController; }
    QQuickItem& RigPosition() const override { return *rigTransform; }
    QQuickItem& LeftWristTransform() const override { return *leftWristTransform; }
    QQuickItem& RightWristTransform() const override { return *rightWristTransform; }
    QQuickItem& HeadTransform() const override { return *headTransform; }
    QQuickItem* ProjectileSpawnOffsetTransform() const override { return projectileSpawnOffset; }

Q_SIGNALS:
    void isTransfiguredChanged();

protected:
    void Setup() override;
    void SetFrozen(bool isFrozen) override;

private:
    void SetTransfigured(bool transfigured);

    VIEW_PART(FxPlayer, fxPlayer)
    VIEW_PART(Figure, championRenderer) // the champion's body
    PART(Tovrask::Bravadon::Animators::ChampionAnimatorController, animatorController)
    PART(QQuickItem, rigTransform) // the point where the champion stands
    PART(QQuickItem, leftWristTransform)
    PART(QQuickItem, rightWristTransform)
    PART(QQuickItem, headTransform)
    PART(QQuickItem, projectileSpawnOffset)
    OPTIONAL_VIEW_PART(Figure, beastRenderer)
    OPTIONAL_PART(Tovrask::Bravadon::Animators::ChampionAnimatorController, beastAnimatorController)
    QString character;
    QString transfiguredCharacter;
    bool isTransfigured = false;
};

}
