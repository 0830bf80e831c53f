#include "Tovrask.Bravadon.Views/Effects/HeroFxComponents.h"

#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldViewBase.h"
#include "Tovrask.Timeline/TransformTracks.h"

namespace Tovrask::Bravadon::Views
{

void HeroAbilityFxComponent::Play(FxDataPointer fxData)
{
    SetFxPosition(GetData<HeroAbilityFxData>(fxData));
    FxComponent::Play(std::move(fxData));
}

void HeroAbilityFxComponent::SetFxPosition(const HeroAbilityFxData& data)
{
    if (!fxToMove)
        return;

    // An effect on one half of the board faces the other half.
    const float towardsEnemy = data.BoardAllyPosition.z < data.BoardEnemyPosition.z ? 1.f : -1.f;
    switch (fxSide)
    {
    case Center:
        return fxToMove->SetPosition(data.BoardCenterPosition);
    case Ally:
        fxToMove->SetForward({0, 0, towardsEnemy});
        return fxToMove->SetPosition(data.BoardAllyPosition);
    case Enemy:
        fxToMove->SetForward({0, 0, -towardsEnemy});
        return fxToMove->SetPosition(data.BoardEnemyPosition);
    }
}

void HeroLookAtFxComponent::OnCreated()
{
    FxComponent::OnCreated();
    for (Host::Director* timeline : Directors())
        timeline->MustHave().Track(trackName.toStdString(), clipName.toStdString());
}

void HeroLookAtFxComponent::PlayRandomTimeline(FxDataPointer fxData)
{
    if (Directors().size() > 1)
        throw NotSupportedException("HeroLookAtFxComponent only support a single timeline!");

    const Host::Director& timeline = *At(Directors(), 0);
    auto* const clip = timeline.GetClip<Timeline::RotationLookAtClip>(trackName.toStdString(), clipName.toStdString());
    Need(clip).lookAtTransform = GetData<HeroLookAtFxData>(fxData).Target;
    FxComponent::PlayRandomTimeline(std::move(fxData));
}

void HeroBashAbilityFxComponent::PlayRandomTimeline(FxDataPointer fxData)
{
    FxComponent::PlayRandomTimeline(fxData);
    targetPositionTransform->SetRotation({});
    targetPositionTransform->SetPosition(GetData<HeroTileAttackFxData>(fxData).Position);
}

}
