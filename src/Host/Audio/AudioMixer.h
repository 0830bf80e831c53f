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

// Mixes the sounds of all sources. Its clock counts the audio frames that have passed, so that sources can begin and
// end exactly when others do.
class AudioMixer
{
public:
    static constexpr int SampleRate = 48000;

    explicit AudioMixer(FrameLoop& frames);

    double Time() const; // seconds

    // Sets the volume of all sources in the group. 0 decibels leave their sounds unchanged, -80 decibels are silence.
    void SetVolume(const std::string& group, float decibels);
    float Volume(const std::string& group) const;
    bool IsSilent() const; // True if all named groups are silent. A device can pause then.
    Base::Event<> OnVolumeChanged;

    // Writes the next samples, left and right in turn. A device calls this in a thread of its own. While no device
    // calls it, the clock follows the game's frames, and nothing is heard.
    void Mix(std::span<float> samples);

private:
    friend class AudioSource;

    static constexpr int64_t Never = std::numeric_limits<int64_t>::max() / 2;

    struct Group
    {
        float decibels = 0;
        float factor = 1;
    };

    // The clip that a source plays, and how it is played.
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
        bool isPlaying = false; // also true while it is paused or waits for its scheduled start
        bool isPaused = false;
        // True if the last block contained this voice. `left` and `right` are its volumes in that block.
        bool isHeard = false;
        float left = 0;
        float right = 0;

        double Step() const; // clip frames for each frame of the clock
        int64_t FramesLeft() const;
        bool IsOver() const { return !isLooping && FramesLeft() <= 0; }
        void Skip(int64_t frames);
        std::span<const int16_t> DecodeNext(size_t frames);
        float SampleNow(std::span<const int16_t> decoded, int channel) const;
        void SetFirstLoudness(float targetLeft, float targetRight);
        void AddTo(std::span<float> samples, float loudness);
    };

    void Start(Voice& voice, int64_t begin);
    void Stop(Voice& voice);
    void Fade(Voice& voice);
    int64_t NextBlockLength(int64_t mostFrames) const;
    template<class Play>
    void Advance(int64_t frames, Play play);
    void Skip(double seconds);

    mutable std::mutex mutex; // protects all members below
    int64_t clock = 0;
    bool hasDeviceAsked = false; // true if a device has called Mix since the last frame of the game
    double secondsWithoutDevice;
    double framesToSkip = 0; // the part of a frame that is left for the next call of Skip
    std::map<std::string, Group> groups;
    std::vector<Voice*> playing;
    std::vector<Voice> fading; // Interrupted voices fade out within milliseconds, because a sudden end would click.

    Base::Subscription frame;
};

}
