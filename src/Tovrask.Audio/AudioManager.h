#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Audio/AudioObject.h"
#include "Tovrask.Audio/Spatial.h"

namespace Tovrask::Audio
{

// Plays sounds for everybody. Between Init and End.
class AudioManager
{
public:
    static void Init(int maxConcurrentAudioSources); // Ends everything that played before.
    static void End();
    static void Update();      // once a frame
    static void SceneChange(); // Ends the sounds that belong to the scene.

    // Plays it once, if not too much plays already.
    static void PlayOneShot(const AudioEventData* audioData, AudioTransform attachedTo = {});

    // The same for a sound that data or a template names. None is silence, and so is one that cannot be loaded.
    static void PlayOneShot(const AssetReference& audioData);

    // For a sound that somebody controls, such as music. Whoever takes one gives it back.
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
