#include "Tovrask.Audio/AudioManager.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioEventManager.h"

#include <algorithm>

namespace Tovrask::Audio
{

namespace
{

constexpr float Silence = -80; // decibels

struct AudioManagerInternal
{
    explicit AudioManagerInternal(int maxConcurrentAudioSources)
        : events(std::make_shared<AudioEventManager>(Host::Platform::Current().audio, maxConcurrentAudioSources))
    {
        for (int i = 0; i < maxConcurrentAudioSources; ++i)
            audioObjectsPool.push_back(std::make_shared<AudioObject>(events));
    }

    // Keeps the loaded data in memory, because the sound may still play after the object with the reference is gone.
    const AudioEventData& LoadData(const AssetReference& reference)
    {
        auto& loaded = data[reference.RuntimeKey()];
        if (!loaded)
            loaded = AssetBundles::BundleResources::Current().LoadAsset<AudioEventData>(reference);
        return *loaded;
    }

    std::map<std::string, std::shared_ptr<const AudioEventData>> data;
    std::shared_ptr<AudioEventManager> events;
    std::vector<std::shared_ptr<AudioObject>> audioObjectsPool;
};

std::unique_ptr<AudioManagerInternal> current;

}

void AudioManager::Init(int maxConcurrentAudioSources)
{
    End();
    current = std::make_unique<AudioManagerInternal>(maxConcurrentAudioSources);
}

void AudioManager::End() { current.reset(); }

void AudioManager::Update() { Need(current).events->OnUpdate(Host::Platform::Current().frames.Current().duration); }

void AudioManager::SceneChange() { Need(current).events->OnLevelLoaded(); }

void AudioManager::PlayOneShot(const AudioEventData* audioData, AudioTransform attachedTo)
{
    if (!audioData)
        throw ArgumentNullException("audioData");

    Need(current).events->PlayOneShot(*audioData, std::move(attachedTo));
}

void AudioManager::PlayOneShot(const AssetReference& audioData)
{
    if (audioData.RuntimeKeyIsValid())
        Guard([&] { PlayOneShot(&Need(current).LoadData(audioData)); });
}

std::shared_ptr<AudioObject> AudioManager::AcquireInstance(const AudioEventData* audioData, const CallerInfo& caller)
{
    if (!audioData)
        throw ArgumentNullException("audioData");

    const auto& pool = Need(current).audioObjectsPool;
    const auto free = std::ranges::find_if(pool, [](const auto& object) { return !object->IsAcquired(); });
    if (free == pool.end())
        throw InvalidOperationException("Unable to acquire new audio object. Pool too small or a memory leak.");

    (*free)->Acquire(audioData, caller);
    return *free;
}

std::shared_ptr<AudioObject> AudioManager::AcquireInstance(const AssetReference& audioData, const CallerInfo& caller)
{
    return AcquireInstance(&Need(current).LoadData(audioData), caller);
}

void AudioManager::ReleaseInstance(
    const std::shared_ptr<AudioObject>& audioObject, bool stopImmediately, const CallerInfo& caller)
{
    if (!audioObject)
        throw ArgumentNullException("audioObject");
    if (!audioObject->IsAcquired())
        throw InvalidOperationException("Given AudioObject was already released at: $" + audioObject->ReleasedAt());

    audioObject->Release(stopImmediately, caller);
}

void AudioMixerExtension::Mute(Host::AudioMixer& mixer, const std::string& volumeName, bool mute)
{
    mixer.SetVolume(volumeName, mute ? Silence : 0);
}

void AudioMixerExtension::Blend(const std::string& volumeName, float decibels, float seconds)
{
    Need(current).events->Blend(volumeName, decibels, seconds);
}

}
