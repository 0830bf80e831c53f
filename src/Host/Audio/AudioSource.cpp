#include "Host/Audio/AudioSource.h"

#include "Host/Audio/AudioClip.h"

#include <cmath>

namespace Host
{

namespace
{

int64_t FrameAt(double time) { return std::llround(time * AudioMixer::SampleRate); }

}

AudioSource::AudioSource(AudioMixer& mixer) : mixer(mixer) { SetGroup({}); }

AudioSource::~AudioSource() { Stop(); }

void AudioSource::SetClip(std::shared_ptr<AudioClip> clip)
{
    const std::lock_guard lock(mixer.mutex);
    mixer.Stop(voice);
    voice.clip = std::move(clip);
    voice.position = 0;
}

void AudioSource::Play()
{
    const std::lock_guard lock(mixer.mutex);
    mixer.Start(voice, mixer.clock);
}

void AudioSource::PlayScheduled(double time)
{
    const std::lock_guard lock(mixer.mutex);
    mixer.Start(voice, FrameAt(time));
}

void AudioSource::SetScheduledEndTime(double time)
{
    const std::lock_guard lock(mixer.mutex);
    voice.end = FrameAt(time);
}

void AudioSource::KeepPlaying()
{
    const std::lock_guard lock(mixer.mutex);
    voice.end = AudioMixer::Never;
}

void AudioSource::Stop()
{
    const std::lock_guard lock(mixer.mutex);
    mixer.Stop(voice);
    voice.position = 0;
}

void AudioSource::SetPaused(bool isPaused)
{
    const std::lock_guard lock(mixer.mutex);
    if (isPaused)
        mixer.Fade(voice);
    voice.isPaused = isPaused;
}

bool AudioSource::IsPlaying() const
{
    const std::lock_guard lock(mixer.mutex);
    return voice.isPlaying;
}

double AudioSource::Position() const
{
    const std::lock_guard lock(mixer.mutex);
    return voice.clip ? voice.position / voice.clip->SampleRate() : 0;
}

double AudioSource::TimeOfEnd() const
{
    const std::lock_guard lock(mixer.mutex);
    const int64_t from = std::max(voice.begin, mixer.clock);
    return static_cast<double>(from + (voice.clip ? voice.FramesLeft() : 0)) / AudioMixer::SampleRate;
}

void AudioSource::SetPosition(double seconds)
{
    const std::lock_guard lock(mixer.mutex);
    if (!voice.clip)
        return;

    mixer.Fade(voice);
    voice.position = std::clamp(seconds, 0.0, voice.clip->Length()) * voice.clip->SampleRate();
}

void AudioSource::SetVolume(float volume)
{
    const std::lock_guard lock(mixer.mutex);
    voice.volume = volume;
}

void AudioSource::SetPitch(float pitch)
{
    const std::lock_guard lock(mixer.mutex);
    voice.pitch = pitch;
}

void AudioSource::SetPan(float pan)
{
    const std::lock_guard lock(mixer.mutex);
    voice.pan = pan;
}

void AudioSource::SetLooping(bool isLooping)
{
    const std::lock_guard lock(mixer.mutex);
    voice.isLooping = isLooping;
}

void AudioSource::SetGroup(const std::string& name)
{
    const std::lock_guard lock(mixer.mutex);
    voice.group = &mixer.groups[name];
}

}
