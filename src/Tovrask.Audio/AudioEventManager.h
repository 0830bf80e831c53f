#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Audio/AudioEvent.h"

#include <map>
#include <memory>
#include <vector>

namespace Tovrask::Audio
{

// Decides which sounds may play and updates them in every frame. The event of a finished sound is reused.
class AudioEventManager
{
public:
    AudioEventManager(Host::AudioMixer& mixer, int poolSize);
    ~AudioEventManager();

    // Returns null if too many sounds are playing, or if the same sound has just begun. Volume and pitch are multiplied
    // by those in the data.
    AudioEvent* PlayOneShot(
        const AudioEventData& eventData, AudioTransform attachedTo = {}, float volume = 1, float pitch = 1);
    void OnLevelLoaded(); // Stops all sounds with StopOnSceneChange.
    void OnUpdate(float deltaTime);

    // Changes the volume of a mixer group evenly from its current value. Replaces an earlier blend of this group.
    void Blend(const std::string& group, float decibels, float seconds);

    std::shared_ptr<Host::AudioClip> LoadClip(const AssetReference& reference); // Null if the clip cannot be played.

private:
    using Events = std::vector<std::unique_ptr<AudioEvent>>;

    struct ParameterBlend
    {
        float StartValue;
        float TargetValue;
        float BlendTime;
        float BlendTimer = 0;
    };

    void UpdateBlends(float deltaTime);
    bool CanPlay(const AudioEventData& eventData); // May stop another sound to make room.
    bool HasRoomInGroup(const AudioEventData& eventData) const;
    bool TryMakeRoomInLimit(const AudioEventData& eventData);
    bool Overlaps(const AudioEventData& eventData) const;
    void StopLessImportantThan(const AudioEventData& eventData);
    void DeleteAudioEvent(AudioEvent& event);

    Host::AudioMixer& mixer;
    std::map<std::string, ParameterBlend> blends; // by group
    Events audioEventPoolFree;
    Events audioEventPoolUsed;                                           // oldest first
    std::map<std::string, std::shared_ptr<Host::AudioClip>> clips;       // short clips, and null for broken clips
    std::map<std::string, std::shared_ptr<const std::string>> longFiles; // cached, because reading would delay a frame
};

}
