#pragma once

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"
#include "Tovrask.Bravadon.Views/Effects/HeroFxData.h"

namespace Tovrask::Bravadon::Views
{

PLAIN_FX_COMPONENT(HeroAttack)
PLAIN_FX_COMPONENT(HeroCheer)
PLAIN_FX_COMPONENT(HeroTaunt)
PLAIN_FX_COMPONENT(HeroDeath)
PLAIN_FX_COMPONENT(HeroTakenDamage)
PLAIN_FX_COMPONENT(HeroVictory)
PLAIN_FX_COMPONENT(HeroAbilityEnded)
PLAIN_FX_COMPONENT_FOR(HeroIdleActionFxComponent, HeroIdleActionFxComponent) // Played only by triggers, not by events.

// A part of this effect appears on the board.
class HeroAbilityFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(BoardFxSide fxSide MEMBER fxSide)

public:
    enum BoardFxSide
    {
        Center,
        Ally, // the hero's own half
        Enemy
    };
    Q_ENUM(BoardFxSide)

    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(HeroAbilityFxData); }
    void Play(FxDataPointer fxData) override;

private:
    void SetFxPosition(const HeroAbilityFxData& data);

    OPTIONAL_HOST_PART(WorldObject, fxToMove)
    BoardFxSide fxSide = Center;
};

// Turns the hero to a champion. Needs exactly one timeline, with a RotationLookAtClip.
class HeroLookAtFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString trackName MEMBER trackName REQUIRED)
    Q_PROPERTY(QString clipName MEMBER clipName REQUIRED)

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(HeroLookAtFxData); }

protected:
    void OnCreated() override;
    void PlayRandomTimeline(FxDataPointer fxData) override;

private:
    QString trackName;
    QString clipName;
};

// A part of this effect appears on the tile that the hero strikes.
class HeroBashAbilityFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(HeroTileAttackFxData); }

protected:
    void PlayRandomTimeline(FxDataPointer fxData) override;

private:
    HOST_PART(WorldObject, targetPositionTransform)
};

}
