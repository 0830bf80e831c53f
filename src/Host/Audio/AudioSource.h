#pragma once

#include "Host/Audio/AudioMixer.h"

namespace Host
{

// Plays one clip at a time. Start and end times refer to the mixer's clock.
class AudioSource
{
public:
    explicit AudioSource(AudioMixer& mixer);
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(std::shared_ptr<AudioClip> clip); // Stops the source. Null removes the clip.
    const std::shared_ptr<AudioClip>& Clip() const { return voice.clip; }

    // Plays from the current position, if a clip is set. Stops at the end of the clip, unless the source is looping.
    void Play();
    void PlayScheduled(double time);
    void SetScheduledEndTime(double time);
    void KeepPlaying(); // Cancels the scheduled end.
    void Stop();
    void SetPaused(bool isPaused); // A pause delays a scheduled start or end.

    bool IsPlaying() const;   // also true while it is paused or waits for its start
    double Position() const;  // seconds in the clip
    double TimeOfEnd() const; // the time at which the clip ends if it does not loop, at the current pitch
    void SetPosition(double seconds);

    void SetVolume(float volume);
    void SetPitch(float pitch); // 2 is twice as fast and an octave higher
    void SetPan(float pan);     // -1 is left, 1 is right
    void SetLooping(bool isLooping);
    void SetGroup(const std::string& name);

private:
    AudioMixer& mixer;
    AudioMixer::Voice voice;
};

}
