#pragma once

#include "Host.Qt/World/WorldLine.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Characters/Bone.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

// An effect that stays where the caster's enemy stood at the start. With useInstigatorAsTarget, the effect stays where
// the caster stood.
class ChampionAbilityActivationTargetFxComponent : public Tovrask::Bravadon::Views::FxComponent, public IFxUpdate
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool useInstigatorAsTarget MEMBER useInstigatorAsTarget)

public:
    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }
    void Play(FxDataPointer fxData) override;
    void UpdateFx(float deltaTime) override;

private:
    HOST_PART(WorldObject, fxTransform)
    bool useInstigatorAsTarget = false;
    Host::Vector3 targetPosition; // at the start of the effect
};

// An effect that connects the caster with its enemy. Each line inside this component goes from the caster to the enemy.
class ChampionAbilityBezierLineFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::Bone::ChampionBone instigatorBone MEMBER instigatorBone)
    Q_PROPERTY(Tovrask::Bravadon::Views::Bone::ChampionBone targetBone MEMBER targetBone)

public:
    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }
    void Play(FxDataPointer fxData) override;

private:
    ChampionBone instigatorBone = Bone::RightWrist;
    ChampionBone targetBone = Bone::Head;
};

// An effect with two variants: diagonalFx if the enemy is in another column and another row than the caster, otherwise
// straightFx. A variant can be a director or particles. The track `trackName` of the timelines controls the chosen
// variant.
class ChampionAbilityDiagonalFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString trackName MEMBER trackName REQUIRED)

public:
    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }
    void Play(FxDataPointer fxData) override;

private:
    PART(QObject, straightFx)
    PART(QObject, diagonalFx)
    QString trackName;
};

// A ray from the caster to the edge of the board, in the direction in which the caster looks.
class ChampionAbilityBoardRaycastFxComponent : public Tovrask::Bravadon::Views::FxComponent, public IFxUpdate
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float rayHeight MEMBER rayHeight) // in tiles

public:
    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }
    void Play(FxDataPointer fxData) override;
    void UpdateFx(float deltaTime) override;

    static Host::Vector3 GetIntersectionWithBoardBorders(Host::Vector3 position, Host::Vector3 forward, QSize board);

private:
    HOST_PART(WorldLine, lineRenderer)
    OPTIONAL_HOST_PART(WorldObject, rayEndFxTransform)
    float rayHeight = 0.4f;
    Host::ScenePointer<ChampionWorldViewBase> instigator;
    QSize board;
};

}
