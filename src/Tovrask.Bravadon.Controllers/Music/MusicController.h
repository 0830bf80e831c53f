#pragma once

#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Data/Music/MusicData.h"

namespace Tovrask::Audio
{
class AudioObject;
}

namespace Tovrask::Timers
{
class Timer;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{
class UserContext;
}

namespace Tovrask::Bravadon::Controllers
{

using Data::MusicPlayMode;

// Plays one piece of music at a time.
class MusicController
{
public:
    ~MusicController() { Stop(); }

    void Play(const AssetReference& music, MusicPlayMode mode, float delaySeconds = 0); // empty music means silence
    // Plays the menu music of the game mode that the player has selected.
    void PlayMainThemeMusic(const Logic::UserContext& user, const Config::Catalogs& catalogs);
    void Stop(); // If the same music is requested next, the silence continues, unless the mode is Override.
    void SetVolume(float volume); // from 0 to 1; only for the music that is playing now
    bool IsPlaying() const { return currentMusic != nullptr; }

private:
    void PlayInternal();

    std::shared_ptr<Audio::AudioObject> currentMusic; // Null while nothing plays.
    AssetReference currentAudioEvent;                 // the music that was requested last
    std::shared_ptr<Timers::Timer> delay;
};

}
