#include "Tovrask.Bravadon.Views/Audio/AudioEventBehaviour.h"

#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Bravadon::Views
{

void AudioEventBehaviour::OnEnabled()
{
    if (audioEventData.isEmpty())
        return;

    audioObject = Audio::AudioManager::AcquireInstance(AssetReference(audioEventData.toStdString()));
    audioObject->SetVolume(volume);
    audioObject->SetPitch(pitch);
    audioObject->Play();
}

void AudioEventBehaviour::OnDisabled()
{
    if (audioObject)
        Audio::AudioManager::ReleaseInstance(std::exchange(audioObject, nullptr), /*stopImmediately=*/false);
}

}
