#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Audio/AudioEvent.h"

#include <map>
#include <memory>
#include <vector>

namespace Tovrask::Audio
{

// Decides which sounds may play, moves them on in every frame and uses their events again when they have ended.
class AudioEventManager
{
public:
    AudioEventManager(Host::AudioMixer& mixer, int poolSize);
    ~AudioEventManager();

    // Null when too much plays already. Volume and pitch are the caller's factors.
    AudioEvent* PlayOneShot(
        const AudioEventData& eventData, float volume = 1, float pitch = 1, AudioTransform attachedTo = {});
    void OnLevelLoaded(); // Ends what its data ends with the scene.
    void OnUpdate(float deltaTime);

    // Moves the volume of a mixer's group evenly from where it is, in place of an earlier blend of that group.
    void Blend(const std::string& group, float decibels, float seconds);

    std::shared_ptr<Host::AudioClip> LoadClip(const AssetReference& reference); // Null when it cannot be played.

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
    bool CanPlay(const AudioEventData& eventData);
    bool HasRoomInGroup(const AudioEventData& eventData) const;
    bool HasRoomInLimit(const AudioEventData& eventData);
    bool Overlaps(const AudioEventData& eventData) const;
    void FreeLessImportantThan(const AudioEventData& eventData);
    void DeleteAudioEvent(Events::iterator event);

    Host::AudioMixer& mixer;
    std::map<std::string, ParameterBlend> blends; // by group
    Events audioEventPoolFree;
    Events audioEventPoolUsed;                                           // oldest first
    std::map<std::string, std::shared_ptr<Host::AudioClip>> clips;       // short ones, and null for broken ones
    std::map<std::string, std::shared_ptr<const std::string>> longFiles; // Reading music again would hold up a frame.
};

}
