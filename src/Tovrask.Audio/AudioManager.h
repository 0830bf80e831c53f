#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Audio/AudioObject.h"
#include "Tovrask.Audio/Spatial.h"

namespace Tovrask::Audio
{

// Plays all sounds of the game. Works only between Init and End.
class AudioManager
{
public:
    static void Init(int maxConcurrentAudioSources); // Ends everything that played before.
    static void End();
    static void Update();      // must be called once in each frame
    static void SceneChange(); // Ends the sounds that belong to the scene.

    // Plays the sound once, unless too many sounds are playing.
    static void PlayOneShot(const AudioEventData* audioData, AudioTransform attachedTo = {});

    // Plays the sound with this reference. If the reference is empty or the sound cannot be loaded, nothing plays.
    static void PlayOneShot(const AssetReference& audioData);

    // Returns a sound that the caller controls, such as music. The caller must give it back with ReleaseInstance.
    static std::shared_ptr<AudioObject> AcquireInstance(
        const AudioEventData* audioData, const CallerInfo& caller = CallerInfo::current());
    static std::shared_ptr<AudioObject> AcquireInstance(
        const AssetReference& audioData, const CallerInfo& caller = CallerInfo::current());
    static void ReleaseInstance(const std::shared_ptr<AudioObject>& audioObject, bool stopImmediately,
        const CallerInfo& caller = CallerInfo::current());
};

// Changes the volume of music or effects.
class AudioMixerExtension
{
public:
    static void Mute(Host::AudioMixer& mixer, const std::string& volumeName, bool mute);
    static void Blend(const std::string& volumeName, float decibels, float seconds);
};

}
