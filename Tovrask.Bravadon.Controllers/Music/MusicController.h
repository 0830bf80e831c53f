#pragma once

#include "Tovrask.Timers/TimerFactory.h"

namespace Tovrask::Audio
{
class AudioObject;
struct AudioEventData;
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

    void Play(const Audio::AudioEventData* music, MusicPlayMode mode, float delaySeconds = 0); // Null: silence.
    void Stop();

private:
    void PlayInternal();

    std::shared_ptr<Audio::AudioObject> currentMusic;         // Null while nothing plays.
    const Audio::AudioEventData* currentAudioEvent = nullptr; // what was asked for last
    Timers::TimerFactory delay;
};

}
