#include "Tovrask.Audio/AudioEventManager.h"

#include "Base/Format.h"
#include "Host/Audio/AudioClip.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Audio/AudioEventData.h"

#include <algorithm>
#include <cmath>

namespace Tovrask::Audio
{

namespace
{

constexpr double LongestKept = 10; // in seconds; longer clips are decoded again each time

// An error in one sound stops only this sound.
template<class Function>
void Try(AudioEvent& event, Function function)
{
    try
    {
        function();
    }
    catch (...)
    {
        Report(std::current_exception());
        event.Stop(true);
    }
}

}

AudioEventManager::AudioEventManager(Host::AudioMixer& mixer, int poolSize) : mixer(mixer)
{
    audioEventPoolUsed.reserve(static_cast<size_t>(poolSize));
    for (int i = 0; i < poolSize; ++i)
        audioEventPoolFree.push_back(std::make_unique<AudioEvent>(*this, mixer));
}

AudioEventManager::~AudioEventManager() = default;

AudioEvent* AudioEventManager::PlayOneShot(
    const AudioEventData& eventData, float volume, float pitch, AudioTransform attachedTo)
{
    if (!CanPlay(eventData) || audioEventPoolFree.empty())
        return nullptr;

    AudioEvent& event = *audioEventPoolUsed.emplace_back(std::move(audioEventPoolFree.back()));
    audioEventPoolFree.pop_back();
    event.Initialize(eventData, std::move(attachedTo));
    event.SetVolume(volume);
    event.SetPitch(pitch);
    Try(event, [&] { event.Play(); });
    return &event;
}

void AudioEventManager::OnLevelLoaded()
{
    for (size_t i = audioEventPoolUsed.size(); i-- > 0;)
    {
        if (audioEventPoolUsed[i]->EventData()->StopOnSceneChange)
            DeleteAudioEvent(audioEventPoolUsed.begin() + static_cast<ptrdiff_t>(i));
    }
}

void AudioEventManager::OnUpdate(float deltaTime)
{
    UpdateBlends(deltaTime);
    for (size_t i = audioEventPoolUsed.size(); i-- > 0;)
    {
        AudioEvent& event = *audioEventPoolUsed[i];
        Try(event, [&] { event.OnUpdate(deltaTime); });
        if (!event.IsPlaying())
            DeleteAudioEvent(audioEventPoolUsed.begin() + static_cast<ptrdiff_t>(i));
    }
}

void AudioEventManager::Blend(const std::string& group, float decibels, float seconds)
{
    blends.insert_or_assign(group, ParameterBlend{mixer.Volume(group), decibels, seconds});
}

void AudioEventManager::UpdateBlends(float deltaTime)
{
    for (auto& [group, blend] : blends)
    {
        blend.BlendTimer += deltaTime;
        const float part = blend.BlendTimer < blend.BlendTime ? blend.BlendTimer / blend.BlendTime : 1;
        mixer.SetVolume(group, std::lerp(blend.StartValue, blend.TargetValue, part));
    }
    std::erase_if(blends, [](const auto& entry) { return entry.second.BlendTimer >= entry.second.BlendTime; });
}

bool AudioEventManager::CanPlay(const AudioEventData& eventData)
{
    if (!HasRoomInGroup(eventData) || !HasRoomInLimit(eventData) || Overlaps(eventData))
        return false;

    if (audioEventPoolFree.empty())
        FreeLessImportantThan(eventData);
    return true;
}

bool AudioEventManager::HasRoomInGroup(const AudioEventData& eventData) const
{
    const AudioGroupData* group = eventData.Group;
    const auto isInGroup = [&](const auto& event) { return event->EventData()->Group == group; };
    return !group || std::ranges::count_if(audioEventPoolUsed, isInGroup) < group->maxInstances;
}

bool AudioEventManager::HasRoomInLimit(const AudioEventData& eventData)
{
    const auto isSame = [&](const auto& event) { return event->EventData() == &eventData; };
    if (eventData.InstanceLimit <= 0 || std::ranges::count_if(audioEventPoolUsed, isSame) < eventData.InstanceLimit)
        return true;
    if (eventData.StealInstance == StealInstance::Dont)
        return false;

    DeleteAudioEvent(eventData.StealInstance == StealInstance::StealOldest
                         ? std::ranges::find_if(audioEventPoolUsed, isSame)
                         : std::find_if(audioEventPoolUsed.rbegin(), audioEventPoolUsed.rend(), isSame).base() - 1);
    return true;
}

// Returns true if the same sound started only a moment ago. Playing it again now would only make it louder.
bool AudioEventManager::Overlaps(const AudioEventData& eventData) const
{
    if (eventData.OverlappingLimitRelativeLength <= 0 || eventData.InstanceLimit <= 0)
        return false;

    return std::ranges::any_of(audioEventPoolUsed,
        [&](const auto& event)
        {
            return event->EventData() == &eventData &&
                   event->GetSourceTime() < event->GetSourceLength() * eventData.OverlappingLimitRelativeLength;
        });
}

void AudioEventManager::FreeLessImportantThan(const AudioEventData& eventData)
{
    const auto priority = [](const auto& event) { return event->EventData()->Priority; };
    const auto least = std::ranges::min_element(audioEventPoolUsed, {}, priority);
    if (least != audioEventPoolUsed.end() && priority(*least) < eventData.Priority)
        DeleteAudioEvent(least);
}

void AudioEventManager::DeleteAudioEvent(Events::iterator event)
{
    (*event)->ResetForPool();
    audioEventPoolFree.push_back(std::move(*event));
    audioEventPoolUsed.erase(event);
}

std::shared_ptr<Host::AudioClip> AudioEventManager::LoadClip(const AssetReference& reference)
{
    if (const auto known = clips.find(reference.RuntimeKey()); known != clips.end())
        return known->second;

    if (const auto known = longFiles.find(reference.RuntimeKey()); known != longFiles.end())
        return std::make_shared<Host::AudioClip>(known->second);

    std::shared_ptr<Host::AudioClip> clip;
    try
    {
        const auto file = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::PackedFile>(reference);
        const auto content = std::make_shared<const std::string>(file->Read());
        clip = std::make_shared<Host::AudioClip>(content);
        if (clip->Length() > LongestKept)
            longFiles[reference.RuntimeKey()] = content;
    }
    catch (...)
    {
        Report(std::make_exception_ptr(
            IoException(Format("The sound {0} cannot be played.", reference.ToString()), std::current_exception())));
    }
    if (!clip || clip->Length() <= LongestKept)
        clips[reference.RuntimeKey()] = clip;
    return clip;
}

}
