#include "Tovrask.Bravadon.Views/Effects/AbilityFxComponents.h"

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// Returns how far a ray goes until it reaches the border ahead, on one axis. The borders are at 0 and at `size`.
float DistanceToBorder(float position, float forward, int size)
{
    constexpr float Parallel = 1e-5f;
    if (std::abs(forward) <= Parallel)
        return std::numeric_limits<float>::max();

    return ((forward > 0 ? static_cast<float>(size) : 0) - position) / forward;
}

}

void ChampionAbilityActivationTargetFxComponent::Play(FxDataPointer fxData)
{
    const auto& data = GetData<ChampionAbilityFxData>(fxData);
    const ChampionWorldViewBase* target = useInstigatorAsTarget ? data.Instigator : data.InstigatorEnemy;
    if (!target)
        return;

    targetPosition = target->Position();
    FxComponent::Play(std::move(fxData));
    UpdateFx(/*deltaTime=*/0); // Otherwise, the effect would be in its old place until the next update.
}

void ChampionAbilityActivationTargetFxComponent::UpdateFx(float)
{
    if (!IsPlaying())
        return;

    // The effect belongs to the caster. If the caster moves, the effect must stay where it is.
    fxTransform->SetPosition(targetPosition);
    fxTransform->SetRotation({});
}

void ChampionAbilityBezierLineFxComponent::Play(FxDataPointer fxData)
{
    const auto& data = GetData<ChampionAbilityFxData>(fxData);
    if (!data.InstigatorEnemy)
        return;

    for (Host::WorldLine* line : FindAll<Host::WorldLine>())
    {
        line->startPoint = data.Instigator->GetBone(instigatorBone);
        line->endPoint = data.InstigatorEnemy->GetBone(targetBone);
    }
    FxComponent::Play(std::move(fxData));
}

void ChampionAbilityDiagonalFxComponent::Play(FxDataPointer fxData)
{
    QObject* const variant = GetData<ChampionAbilityFxData>(fxData).TargetEnemyAtDiagonal ? diagonalFx : straightFx;
    for (Host::Director* director : Directors()) // One director is chosen at random later, so all are prepared.
        director->SetBinding(trackName.toStdString(), variant);
    FxComponent::Play(std::move(fxData));
}

void ChampionAbilityBoardRaycastFxComponent::Play(FxDataPointer fxData)
{
    const auto& data = GetData<ChampionAbilityFxData>(fxData);
    instigator = data.Instigator;
    board = {data.BoardWidth, data.BoardHeight};
    FxComponent::Play(std::move(fxData));
    UpdateFx(/*deltaTime=*/0); // Otherwise, the effect would be in its old place until the next update.
}

void ChampionAbilityBoardRaycastFxComponent::UpdateFx(float)
{
    if (!IsPlaying() || !instigator)
        return;

    const Host::Vector3 start = instigator->Position() + Host::Vector3{0, rayHeight, 0};
    const Host::Vector3 end = GetIntersectionWithBoardBorders(start, instigator->Forward(), board);
    lineRenderer->SetPoints({start, end});
    if (rayEndFxTransform)
        rayEndFxTransform->SetPosition(end);
}

Host::Vector3 ChampionAbilityBoardRaycastFxComponent::GetIntersectionWithBoardBorders(
    Host::Vector3 position, Host::Vector3 forward, QSize board)
{
    return position + forward * std::min(DistanceToBorder(position.x, forward.x, board.width()),
                                    DistanceToBorder(position.z, forward.z, board.height()));
}

}
