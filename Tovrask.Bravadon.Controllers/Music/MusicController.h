#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Audio
{
class AudioObject;
}

namespace Tovrask::Timers
{
class Timer;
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
    std::shared_ptr<Timers::Timer> delay;             // Null while nothing waits to begin.
};

}
