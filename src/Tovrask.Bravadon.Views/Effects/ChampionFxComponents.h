#pragma once

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

PLAIN_FX_COMPONENT(ChampionAttack)
PLAIN_FX_COMPONENT(ChampionInstantAttack)
PLAIN_FX_COMPONENT(ChampionAbility)
PLAIN_FX_COMPONENT(ChampionDeactivatedAbility)
PLAIN_FX_COMPONENT(ChampionDeath)
PLAIN_FX_COMPONENT(ChampionHealed)
PLAIN_FX_COMPONENT(ChampionJump)
PLAIN_FX_COMPONENT(ChampionResurrect)
PLAIN_FX_COMPONENT(ChampionExploded)
PLAIN_FX_COMPONENT(ChampionSpawn)
PLAIN_FX_COMPONENT(ChampionTeleport)
PLAIN_FX_COMPONENT(ChampionGrowActivated)
PLAIN_FX_COMPONENT(ChampionGrowDeactivated)
PLAIN_FX_COMPONENT(ChampionTransfigure)
PLAIN_FX_COMPONENT(ChampionCheer)
PLAIN_FX_COMPONENT(ChampionVictory)
PLAIN_FX_COMPONENT(DemonSynergy)
PLAIN_FX_COMPONENT(ChargeEnd)
PLAIN_FX_COMPONENT(Enrage)
PLAIN_FX_COMPONENT(Knockback)
PLAIN_FX_COMPONENT_FOR(KnockupFxComponent, KnockupStatusFxData)
PLAIN_FX_COMPONENT_FOR(UndyingFxComponent, UndyingStatusFxData)

// An effect for a damaged champion. It also plays the sound of the attacker's hit.
class ChampionDamageFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionDamageFxData); }
    void Play(FxDataPointer fxData) override;
};

class ChampionBounceFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionBounceFxData); }

protected:
    void PlayRandomTimeline(FxDataPointer fxData) override;

private:
    OPTIONAL_HOST_PART(WorldObject, targetPositionTransform) // placed beside the champion, in the direction of the push
};

// Hides the champion's bars during abilities in which they would be in the way.
class ChampionAbilityFxDisableUiComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }
    void Play(FxDataPointer fxData) override;
};

// Shows the champion's bars again after the ability.
class ChampionDeactivatedAbilityFxEnableUiComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionDeactivatedAbilityFxData); }
    void Play(FxDataPointer fxData) override;
};

}
