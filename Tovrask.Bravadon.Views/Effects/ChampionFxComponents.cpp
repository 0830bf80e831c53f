#include "Tovrask.Bravadon.Views/Effects/ChampionFxComponents.h"

#include "Tovrask.Audio/AudioManager.h"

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

}
