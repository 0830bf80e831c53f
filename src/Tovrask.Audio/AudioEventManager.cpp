#include "Tovrask.Audio/AudioEventManager.h"

#include "Base/Format.h"
#include "Host/Audio/AudioClip.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Audio/AudioEventData.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace Tovrask::Audio
{

namespace
{

constexpr double LongestKept = 10; // in seconds; the decoded samples of longer clips would need much memory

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
        event.Stop(/*immediate=*/true);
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
    const AudioEventData& eventData, AudioTransform attachedTo, float volume, float pitch)
{
    if (!CanPlay(eventData))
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
    // The loop runs backwards, because DeleteAudioEvent removes the event from the list.
    for (size_t i = audioEventPoolUsed.size(); i-- > 0;)
    {
        if (audioEventPoolUsed[i]->EventData()->StopOnSceneChange)
            DeleteAudioEvent(*audioEventPoolUsed[i]);
    }
}

void AudioEventManager::OnUpdate(float deltaTime)
{
    UpdateBlends(deltaTime);
    // The loop runs backwards, because DeleteAudioEvent removes the event from the list.
    for (size_t i = audioEventPoolUsed.size(); i-- > 0;)
    {
        AudioEvent& event = *audioEventPoolUsed[i];
        Try(event, [&] { event.OnUpdate(deltaTime); });
        if (!event.IsPlaying())
            DeleteAudioEvent(event);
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

// Returns whether the sound may start. To make room for the sound, other sounds may be stopped.
bool AudioEventManager::CanPlay(const AudioEventData& eventData)
{
    if (!HasRoomInGroup(eventData) || !TryMakeRoomInLimit(eventData) || Overlaps(eventData))
        return false;

    if (audioEventPoolFree.empty())
        StopLessImportantThan(eventData);
    return !audioEventPoolFree.empty();
}

bool AudioEventManager::HasRoomInGroup(const AudioEventData& eventData) const
{
    const AudioGroupData* group = eventData.Group;
    const auto isInGroup = [&](const auto& event) { return event->EventData()->Group == group; };
    return !group || std::ranges::count_if(audioEventPoolUsed, isInGroup) < group->maxInstances;
}

// If this sound has reached its limit, another instance may be stopped to make room.
bool AudioEventManager::TryMakeRoomInLimit(const AudioEventData& eventData)
{
    const auto isSame = [&](const auto& event) { return event->EventData() == &eventData; };
    if (eventData.InstanceLimit <= 0 || std::ranges::count_if(audioEventPoolUsed, isSame) < eventData.InstanceLimit)
        return true;
    if (eventData.StealInstance == StealInstance::Dont)
        return false;

    if (eventData.StealInstance == StealInstance::StealOldest)
        DeleteAudioEvent(**std::ranges::find_if(audioEventPoolUsed, isSame));
    else
        DeleteAudioEvent(**std::ranges::find_if(audioEventPoolUsed | std::views::reverse, isSame));
    return true;
}

// Returns true if the same sound started only a moment ago. Playing it again now would only make it louder.
bool AudioEventManager::Overlaps(const AudioEventData& eventData) const
{
    if (eventData.OverlappingLimitRelativeLength <= 0 || eventData.InstanceLimit <= 0)
        return false; // The data only restricts overlapping together with an InstanceLimit.

    return std::ranges::any_of(audioEventPoolUsed,
        [&](const auto& event)
        {
            return event->EventData() == &eventData &&
                   event->GetSourceTime() < event->GetSourceLength() * eventData.OverlappingLimitRelativeLength;
        });
}

void AudioEventManager::StopLessImportantThan(const AudioEventData& eventData)
{
    const auto priority = [](const auto& event) { return event->EventData()->Priority; };
    const auto least = std::ranges::min_element(audioEventPoolUsed, {}, priority);
    if (least != audioEventPoolUsed.end() && priority(*least) < eventData.Priority)
        DeleteAudioEvent(**least);
}

void AudioEventManager::DeleteAudioEvent(AudioEvent& event)
{
    event.ResetForPool();
    const auto used =
        std::ranges::find_if(audioEventPoolUsed, [&](const auto& other) { return other.get() == &event; });
    audioEventPoolFree.push_back(std::move(*used));
    audioEventPoolUsed.erase(used);
}

std::shared_ptr<Host::AudioClip> AudioEventManager::LoadClip(const AssetReference& reference)
{
    const std::string& key = reference.RuntimeKey();
    if (const auto shortClip = clips.find(key); shortClip != clips.end())
        return shortClip->second;
    if (const auto longFile = longFiles.find(key); longFile != longFiles.end())
        return std::make_shared<Host::AudioClip>(longFile->second);

    try
    {
        const auto file = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::PackedFile>(reference);
        const auto content = std::make_shared<const std::string>(file->Read());
        const auto clip = std::make_shared<Host::AudioClip>(content);
        if (clip->Length() > LongestKept)
            longFiles[key] = content; // Keeps the file, but not its decoded samples.
        else
            clips[key] = clip;
        return clip;
    }
    catch (...)
    {
        Report(std::make_exception_ptr(
            IoException(Format("The sound {0} cannot be played.", reference.ToString()), std::current_exception())));
        clips[key] = nullptr; // Later calls return null without another report.
        return nullptr;
    }
}

}
