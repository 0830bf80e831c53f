#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Effects/Beam.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

// An effect that reaches from one champion to another and follows both.
class ReachingFxComponent : public Tovrask::Bravadon::Views::FxComponent, public IFxUpdate
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Place the component of an event.")

public:
    using FxComponent::FxComponent;

    void Play(FxDataPointer fxData) override;
    void UpdateFx(float deltaTime) override;

protected:
    struct Champions
    {
        ChampionWorldViewBase* from = nullptr;
        ChampionWorldViewBase* to = nullptr;
    };

    double Length() const { return lineRenderer->width(); }

    virtual Champions FindChampions(const FxDataPointer& fxData) const = 0;
    virtual float Advance(float deltaTime); // Returns how far the effect has come, from 0 to 1.

private:
    VIEW_PART(Beam, lineRenderer)
    OPTIONAL_PART(QQuickItem, endFxTransform) // lies at the far end
    Host::ScenePointer<ChampionWorldViewBase> from;
    Host::ScenePointer<ChampionWorldViewBase> to;
};

// A hook flies to an enemy. When the hook has arrived, the enemy is pulled until it comes no closer.
class ChampionHookFxComponent : public Tovrask::Bravadon::Views::ReachingFxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ReachingFxComponent::ReachingFxComponent;

    std::type_index DataType() const override { return typeid(ChampionHookFxData); }
    void Play(FxDataPointer fxData) override;
    void UpdateFx(float deltaTime) override;

protected:
    Champions FindChampions(const FxDataPointer& fxData) const override;
    float Advance(float deltaTime) override;

private:
    OPTIONAL_HOST_PART(Director, onDragBeginDirector)
    float launchDuration = 0;
    float currentDuration = 0;
    bool dragging = false;
    float restingDuration = 0; // the time since the enemy last came closer
};

// Points from a champion to the enemy that its ability targets. Not shown if the ability targets no enemy.
class ChampionAbilityAimFxComponent : public Tovrask::Bravadon::Views::ReachingFxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ReachingFxComponent::ReachingFxComponent;

    std::type_index DataType() const override { return typeid(ChampionAbilityFxData); }

protected:
    Champions FindChampions(const FxDataPointer& fxData) const override;
};

class ChampionMindControlFxComponent : public Tovrask::Bravadon::Views::ReachingFxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ReachingFxComponent::ReachingFxComponent;

    std::type_index DataType() const override { return typeid(ChampionMindControlFxData); }

protected:
    Champions FindChampions(const FxDataPointer& fxData) const override;
};

class ChainAttackFxComponent : public Tovrask::Bravadon::Views::ReachingFxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ReachingFxComponent::ReachingFxComponent;

    std::type_index DataType() const override { return typeid(ChainAttackFxData); }

protected:
    Champions FindChampions(const FxDataPointer& fxData) const override;
};

class HealTargetTagFxComponent : public Tovrask::Bravadon::Views::ReachingFxComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    using ReachingFxComponent::ReachingFxComponent;

    std::type_index DataType() const override { return typeid(HealTargetTagFxData); }

protected:
    Champions FindChampions(const FxDataPointer& fxData) const override;
};

}
