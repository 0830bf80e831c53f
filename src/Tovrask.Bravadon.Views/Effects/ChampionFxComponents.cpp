#include "Tovrask.Bravadon.Views/Effects/ChampionFxComponents.h"

#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Battles/ChampionBattleUiView.h"

namespace Tovrask::Bravadon::Views
{

void ChampionDamageFxComponent::Play(FxDataPointer fxData)
{
    if (const Audio::AudioEventData* sound = GetData<ChampionDamageFxData>(fxData).DamageAudioData)
        Audio::AudioManager::PlayOneShot(sound);
    FxComponent::Play(std::move(fxData));
}

void ChampionBounceFxComponent::PlayRandomTimeline(FxDataPointer fxData)
{
    FxComponent::PlayRandomTimeline(fxData);
    if (targetPositionTransform)
        targetPositionTransform->SetLocalPosition(GetData<ChampionBounceFxData>(fxData).Direction);
}

void ChampionAbilityFxDisableUiComponent::Play(FxDataPointer fxData)
{
    FxComponent::Play(fxData);
    if (ChampionBattleUiView* bars = GetData<ChampionAbilityFxData>(fxData).InstigatorUiView)
        bars->SetVisibility(false);
}

void ChampionDeactivatedAbilityFxEnableUiComponent::Play(FxDataPointer fxData)
{
    FxComponent::Play(fxData);
    if (ChampionBattleUiView* bars = GetData<ChampionDeactivatedAbilityFxData>(fxData).InstigatorUiView)
        bars->SetVisibility(true);
}

}
