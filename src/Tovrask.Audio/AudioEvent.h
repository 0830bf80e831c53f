#pragma once

#include "Host/Audio/AudioSource.h"
#include "Tovrask.Audio/AudioEventFade.h"
#include "Tovrask.Audio/Spatial.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace Tovrask::Audio
{

enum class EPlayMode;
struct AudioEventData;
struct AudioEventDataClip;
class AudioEventManager;

// These are bits, because an event can have several states at once.
enum EAudioEventState : uint8_t
{
    Stopped = 0,
    Playing = 1,
    Paused = 2,
    Stopping = 4, // The sound is fading out.
    DelayedPlay = 8,
    DelayedStop = 16,
    DelayedFade = 32,
    CrossFade = 64,
};

struct AudioEventInfo
{
    uint8_t EventState = Stopped;
    std::shared_ptr<Host::AudioClip> CurrentClip;
};

// Plays one sound of the game. The manager owns a number of AudioEvents and reuses them.
class AudioEvent
{
public:
    struct PlayOptions
    {
        bool withFade = true;
        int playModeIndex = 0; // index of the clip, if the caller may choose it
        float delay = 0;       // seconds
        bool resetPlayMode = false;
        bool clipAlreadySet = false;             // true if the caller has already called PrepareMainClip
        std::shared_ptr<AudioEventInfo> outInfo; // kept up to date in every frame
    };

    AudioEvent(AudioEventManager& manager, Host::AudioMixer& mixer);

    void Initialize(const AudioEventData& eventData, AudioTransform attachedTo = {});
    void ResetForPool();

    void PrepareMainClip(int callersIndex, bool resetPlayMode); // Chooses and loads a clip, unless one is playing.
    void Play() { Play(PlayOptions()); }
    void Play(const PlayOptions& options); // A sound that is fading out fades in again instead of restarting.
    void Stop(bool immediate);             // If not immediate, the sound fades out as its data says.
    void StopDelayed(double delay, bool immediate);
    void Pause(bool pause);
    void OnUpdate(float deltaTime);

    const AudioEventData* EventData() const { return data; }
    int Generation() const { return generation; } // changes when this object is reused for another sound
    bool IsPlaying() const { return Is(Playing); }
    void SetVolume(float factor); // 0 to 1
    void SetPitch(float factor);  // 0 to 5
    void SetMute(bool mute) { isMuted = mute; }
    double GetSourceTime() const; // position in the clip, in seconds, without the lead-in
    double GetSourceLength() const;

    // For developers.
    std::string ToText() const;
    void RenderDebugGui(bool full, const std::function<void(const std::string&)>& showBox) const;

private:
    // One of the two sources that take turns when clips follow each other.
    struct Track
    {
        explicit Track(Host::AudioMixer& mixer) : source(mixer) {}

        Host::AudioSource source;
        const AudioEventDataClip* clipData = nullptr;
        AudioEventFade crossFade;
    };

    bool Is(EAudioEventState bit) const { return state & bit; }
    void Add(EAudioEventState bit) { state = static_cast<uint8_t>(state | bit); }
    void Clear(int bits) { state = static_cast<uint8_t>(state & ~bits); }

    void CancelStop();
    void Start(const PlayOptions& options);
    void StartFade(bool withFade);
    bool TryFadeOut();
    void ChooseClip(Track& track, int callersIndex);
    int ChooseIndex(EPlayMode mode, int callersIndex);
    int ChooseByProbability() const;
    int ChooseWithoutRepeat();
    void RefillIndexPool();
    int ChooseByProgram();
    void ResetPlaybackMode();

    void Advance(float deltaTime);
    void FollowTransform(float deltaTime);
    void UpdateDelayedStop(double now);
    void PrepareNextClip();
    void UpdateCrossFade();
    double Overlap() const;
    void HandleEndOfClip();
    void ApplyVolumeAndPitch();

    AudioEventManager& manager;
    Host::AudioMixer& mixer;
    const AudioEventData* data = nullptr;
    int generation = 0;
    uint8_t state = Stopped;

    Track tracks[2];
    Track* main = &tracks[0];
    Track* next = &tracks[1];
    AudioEventFade fade;

    float initialVolume = 1; // random; changes with each start of the sound
    float initialPitch = 1;
    float volume = 1; // set by the caller
    float pitch = 1;
    bool isMuted = false;
    std::shared_ptr<AudioEventInfo> outInfo;

    AudioTransform transform; // If empty, the sound is at the listener's position.
    Host::Vector3 offset;     // from the listener to the sound
    Spatial spatial;

    // These times are on the mixer's clock.
    double startTime = 0;
    double stopTime = 0;
    double pauseTime = 0;

    int playModeIndex = 0;
    std::vector<int> indexPool; // clips that are still to play, shuffled
    size_t programStep = 0;
    int programCount = 0; // how many clips the current step has played
};

}
