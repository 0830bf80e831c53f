#include "Tovrask.Bravadon.Timeline/SoundReference.h"

#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Bravadon::Timeline
{

void SoundReference::SetName(const QString& changed)
{
    name = changed;
    loader.reset();
}

const Audio::AudioEventData* SoundReference::Get()
{
    if (name.isEmpty())
        return nullptr;

    const AssetReference reference(name.toStdString());
    if (!loader)
        loader.emplace(reference).Load();
    return &loader->GetAsset<Audio::AudioEventData>(reference);
}

void SoundReference::PlayOneShot()
{
    if (const Audio::AudioEventData* data = Get())
        Audio::AudioManager::PlayOneShot(data);
}

}
