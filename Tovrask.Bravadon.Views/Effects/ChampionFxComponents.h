#pragma once

#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

// The effects of a champion, one class for each event. Templates give them their timelines.

class ChampionAttackFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionAttackFxData); }
};

class ChampionInstantAttackFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionInstantAttackFxData); }
};

class ChampionAbilityFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }
};

class ChampionDeactivatedAbilityFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionDeactivatedAbilityFxData); }
};

class ChampionDeathFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionDeathFxData); }
};

class ChampionDamageFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionDamageFxData); }
    void Play(FxDataPointer fxData) override; // with the sound of whoever hits
};

class ChampionHealedFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionHealedFxData); }
};

class ChampionBounceFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::WorldObject* targetPositionTransform MEMBER targetPositionTransform) // is put where it bounces to

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionBounceFxData); }

protected:
    void PlayRandomTimeline(FxDataPointer fxData) override;

private:
    Host::WorldObject* targetPositionTransform = nullptr;
};

class ChampionJumpFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionJumpFxData); }
};

class ChampionResurrectFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionResurrectFxData); }
};

class ChampionExplodedFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionExplodedFxData); }
};

class ChampionSpawnFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionSpawnFxData); }
};

class ChampionVictoryFxComponent : public Tovrask::Bravadon::Views::FxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using FxComponent::FxComponent;

    std::type_index DataType() const override { return typeid(ChampionVictoryFxData); }
};

}
