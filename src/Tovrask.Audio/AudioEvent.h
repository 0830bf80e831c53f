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

// Bits: it may be several at once.
enum EAudioEventState : uint8_t
{
    Stopped = 0,
    Playing = 1,
    Paused = 2,
    Stopping = 4, // It fades out.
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

// Plays one sound of the game. The manager owns a number of them and uses them again and again.
class AudioEvent
{
public:
    struct PlayOptions
    {
        bool withFade = true;
        int playModeIndex = 0; // which clip, where the caller may say so
        float delay = 0;       // seconds
        bool resetPlayMode = false;
        bool clipAlreadySet = false;             // by PrepareMainClip
        std::shared_ptr<AudioEventInfo> outInfo; // kept up to date in every frame
    };

    AudioEvent(AudioEventManager& manager, Host::AudioMixer& mixer);

    void Initialize(const AudioEventData& eventData, AudioTransform attachedTo = {});
    void ResetForPool();

    void PrepareMainClip(int callersIndex, bool resetPlayMode); // Chooses and loads it, unless one plays.
    void Play() { Play(PlayOptions()); }
    void Play(const PlayOptions& options); // One that is being stopped comes back instead of beginning again.
    void Stop(bool immediate);             // Else it fades out as its data says.
    void StopDelayed(double delay, bool immediate);
    void Pause(bool pause);
    void OnUpdate(float deltaTime);

    const AudioEventData* EventData() const { return data; }
    int Generation() const { return generation; } // Another one when it plays for somebody else.
    bool IsPlaying() const { return Is(Playing); }
    void SetVolume(float factor); // 0 to 1
    void SetPitch(float factor);  // 0 to 5
    void SetMute(bool mute) { isMuted = mute; }
    double GetSourceTime() const; // of its clip, in seconds, without the lead-in
    double GetSourceLength() const;

    // For developers.
    std::string ToText() const;
    void RenderDebugGui(bool full, const std::function<void(const std::string&)>& showBox) const;

private:
    // One of two that take turns when clip follows clip.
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

    void Start(const PlayOptions& options);
    void ChooseClip(Track& track, int callersIndex);
    int ChooseIndex(EPlayMode mode, int callersIndex);
    int ChooseByProbability() const;
    int ChooseWithoutRepeat();
    int ChooseByProgram();
    void ResetPlaybackMode();

    void Advance(float deltaTime);
    void FollowTransform(float deltaTime);
    void UpdateDelayedStop(double now);
    void PrepareNextClip();
    void UpdateCrossFade();
    void FollowSources();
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

    float initialVolume = 1; // drawn for each play
    float initialPitch = 1;
    float volume = 1; // the caller's
    float pitch = 1;
    bool isMuted = false;
    std::shared_ptr<AudioEventInfo> outInfo;

    AudioTransform transform; // Empty: it is where the listener is.
    Host::Vector3 offset;     // from the listener
    Spatial spatial;

    // Times of the mixer.
    double startTime = 0;
    double stopTime = 0;
    double pauseTime = 0;

    int playModeIndex = 0;
    std::vector<int> indexPool; // shuffled, still to play
    size_t programStep = 0;
    int programCount = 0; // how often this step has played
};

}
