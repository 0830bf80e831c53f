#include "Tovrask.Bravadon.Views/Effects/ReachingFxComponents.h"

#include <algorithm>

namespace Tovrask::Bravadon::Views
{

void ReachingFxComponent::Play(FxDataPointer fxData)
{
    const Champions champions = FindChampions(fxData);
    if (!champions.from || !champions.to)
        return;

    from = champions.from;
    to = champions.to;
    FxComponent::Play(std::move(fxData));
    UpdateFx(/*deltaTime=*/0); // Otherwise, the effect would be in its old place until the next update.
}

void ReachingFxComponent::UpdateFx(float deltaTime)
{
    if (!IsPlaying() || !from || !to)
        return;

    const QQuickItem& space = Need(lineRenderer->parentItem());
    const auto place = [&](const QQuickItem& bone) { return space.mapFromItem(&bone, QPointF{}); };
    const QPointF start = place(from->RightWristTransform());
    const QPointF aim = (place(to->RigPosition()) + place(to->HeadTransform())) / 2;
    const float reach = Advance(deltaTime); // from 0 (still at the start) to 1 (at the aim)
    const QPointF end = start + (aim - start) * reach;
    lineRenderer->Span(start, end);
    if (endFxTransform)
        endFxTransform->setPosition(end);
}

float ReachingFxComponent::Advance(float) { return 1; }

void ChampionHookFxComponent::Play(FxDataPointer fxData)
{
    launchDuration = GetData<ChampionHookFxData>(fxData).LaunchDuration;
    currentDuration = 0;
    dragging = false;
    restingDuration = 0;
    ReachingFxComponent::Play(std::move(fxData));
}

void ChampionHookFxComponent::UpdateFx(float deltaTime)
{
    // If the enemy has come no closer for this time, in seconds, the pull is over.
    constexpr float LongestRest = 0.2f;

    const bool wasDragging = dragging;
    const double lengthBefore = Length();
    ReachingFxComponent::UpdateFx(deltaTime);
    const bool isEnemyResting = wasDragging && Length() >= lengthBefore;
    restingDuration = isEnemyResting ? restingDuration + deltaTime : 0;
    if (restingDuration > LongestRest)
        Stop();
}

float ChampionHookFxComponent::Advance(float deltaTime)
{
    currentDuration += deltaTime;
    if (currentDuration < launchDuration)
        return currentDuration / launchDuration;

    const bool hasJustArrived = !dragging;
    dragging = true;
    if (hasJustArrived && onDragBeginDirector)
        onDragBeginDirector->PlayFromStart();
    return 1;
}

ReachingFxComponent::Champions ChampionHookFxComponent::FindChampions(const FxDataPointer& fxData) const
{
    const auto& data = GetData<ChampionHookFxData>(fxData);
    return {data.Instigator, data.InstigatorEnemy};
}

ReachingFxComponent::Champions ChampionAbilityAimFxComponent::FindChampions(const FxDataPointer& fxData) const
{
    const auto& data = GetData<ChampionAbilityFxData>(fxData);
    return {data.Instigator, data.IsAimedAtEnemy ? data.InstigatorEnemy : nullptr};
}

ReachingFxComponent::Champions ChampionMindControlFxComponent::FindChampions(const FxDataPointer& fxData) const
{
    const auto& data = GetData<ChampionMindControlFxData>(fxData);
    return {data.Instigator, data.TargetEnemy};
}

ReachingFxComponent::Champions ChainAttackFxComponent::FindChampions(const FxDataPointer& fxData) const
{
    const auto& data = GetData<ChainAttackFxData>(fxData);
    return {data.EnemyTarget, data.ChainAttackReceiver};
}

ReachingFxComponent::Champions HealTargetTagFxComponent::FindChampions(const FxDataPointer& fxData) const
{
    const auto& data = GetData<HealTargetTagFxData>(fxData);
    return {data.Instigator, data.Target};
}

}
