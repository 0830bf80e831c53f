#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Audio
{
class AudioObject;
}

namespace Tovrask::Bravadon::Controllers
{

enum class MusicPlayMode
{
    OverrideIfDifferentOrContinueExisting,
    KeepExisting,
    Override,
};

// Plays one piece of music at a time.
class MusicController
{
public:
    ~MusicController() { Stop(); }

    void Play(const AssetReference& music, MusicPlayMode mode, float delaySeconds = 0); // None: silence.
    void Stop();

private:
    void PlayInternal();

    std::shared_ptr<Audio::AudioObject> currentMusic; // Null while nothing plays.
    AssetReference currentAudioEvent;                 // what was asked for last
    Timers::TimerFactory delay;
};

}
