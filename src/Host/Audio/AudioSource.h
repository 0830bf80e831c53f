#pragma once

#include "Host/Audio/AudioMixer.h"

namespace Host
{

// Plays one clip at a time. Times are those of the mixer's clock.
class AudioSource
{
public:
    explicit AudioSource(AudioMixer& mixer);
    ~AudioSource();
    AudioSource(const AudioSource&) = delete;
    AudioSource& operator=(const AudioSource&) = delete;

    void SetClip(std::shared_ptr<AudioClip> clip); // Stops. Null: none.
    const std::shared_ptr<AudioClip>& Clip() const { return voice.clip; }

    // From the position where it stands, once a clip is set. It ends with the clip, unless that loops.
    void Play();
    void PlayScheduled(double time);
    void SetScheduledEndTime(double time);
    void KeepPlaying(); // Takes the scheduled end back.
    void Stop();
    void SetPaused(bool isPaused); // What is scheduled is put off by as long.

    bool IsPlaying() const;   // also while it is paused or waits for its time
    double Position() const;  // seconds in the clip
    double TimeOfEnd() const; // when the clip will have been played once, at this pitch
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
