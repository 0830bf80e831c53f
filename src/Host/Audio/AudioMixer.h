#pragma once

#include "Base/Event.h"

#include <cstdint>
#include <limits>
#include <map>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

namespace Host
{

class AudioClip;
class FrameLoop;

// Mixes what all sources play. Its clock counts the frames that have passed, so that sources can begin and end
// exactly where others do.
class AudioMixer
{
public:
    static constexpr int SampleRate = 48000;

    explicit AudioMixer(FrameLoop& frames);

    double Time() const; // seconds

    // Every source names its group. 0 decibels leave it as loud as it is, -80 are silence.
    void SetVolume(const std::string& group, float decibels);
    float Volume(const std::string& group) const;
    bool IsSilent() const; // All groups are: a device need not ask for anything.
    Base::Event<> OnVolumeChanged;

    // A device asks for the next samples, left and right in turn, in a thread of its own. While none asks, time goes on
    // with the game's frames and nobody hears anything.
    void Mix(std::span<float> samples);

private:
    friend class AudioSource;

    static constexpr int64_t Never = std::numeric_limits<int64_t>::max() / 2;

    struct Group
    {
        float decibels = 0;
        float factor = 1;
    };

    // What a source plays.
    struct Voice
    {
        std::shared_ptr<AudioClip> clip;
        const Group* group;
        double position = 0; // in frames of the clip
        int64_t begin = 0;   // in frames of the clock
        int64_t end = Never;
        float volume = 1;
        float pitch = 1;
        float pan = 0;
        bool isLooping = false;
        bool isPlaying = false; // also while it is paused or waits for its time
        bool isPaused = false;
        bool isHeard = false; // It was in the last block, this loud:
        float left = 0;
        float right = 0;

        double Step() const; // frames of the clip for each one of the clock
        int64_t FramesLeft() const;
        void Skip(int64_t frames);
        void AddTo(std::span<float> samples, float loudness);
    };

    void Start(Voice& voice, int64_t begin);
    void Stop(Voice& voice);
    void Fade(Voice& voice);
    int64_t NextBlock(int64_t mostFrames) const;
    template<class Play>
    void Advance(int64_t frames, Play play);
    void Skip(double seconds);

    mutable std::mutex mutex; // for all below
    int64_t clock = 0;
    bool hasDeviceAsked = false; // since the last frame of the game
    double secondsWithoutDevice;
    double skipped = 0; // less than a frame
    std::map<std::string, Group> groups;
    std::vector<Voice*> playing;
    std::vector<Voice> fading; // What ends in the middle of a sound would click, so it fades in a few milliseconds.

    Base::Subscription frame;
};

}
