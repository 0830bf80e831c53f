#include "Tovrask.Bravadon.Timeline/PlayAudioEventTrack.h"

#include "Tovrask.Audio/AudioManager.h"

namespace Tovrask::Bravadon::Timeline
{

namespace
{

constexpr double LatestStart = 0.25; // seconds; after a jump, sounds that should have started longer ago are skipped

// Plays the sound of one clip.
class PlayAudioEventBehaviour
{
public:
    explicit PlayAudioEventBehaviour(PlayAudioEventClip& clip) : clip(clip) {}
    ~PlayAudioEventBehaviour() { Stop(); }
    PlayAudioEventBehaviour(const PlayAudioEventBehaviour&) = delete;

    void Update(const Host::TrackFrame& frame, const Host::ClipState& state)
    {
        if (MustPlay(frame, state))
            Play();
        wasActive = state.IsActive();
        if (clip.isTrigger)
            return; // A triggered sound neither fades nor ends with its clip.

        if (!state.IsActive())
            Stop();
        else if (instance)
            instance->SetVolume(state.weight);
    }

    void Stop()
    {
        wasActive = false;
        if (instance)
            Audio::AudioManager::ReleaseInstance(std::exchange(instance, nullptr), /*stopImmediately=*/false);
    }

private:
    bool MustPlay(const Host::TrackFrame& frame, const Host::ClipState& state) const
    {
        // If a part of the timeline is skipped, its sounds must not all be played at once.
        const bool isLate = frame.time - clip.start > frame.duration + LatestStart;
        const bool hasStarted = frame.HasPassed(clip.start) && !isLate;
        if (!wasActive)
            return state.IsActive() || hasStarted; // A short clip can start and end within one frame.

        // The timeline may have started again while the clip was active. Then a one-shot sound is played again, but a
        // sound with an instance simply goes on.
        return hasStarted && !instance;
    }

    void Play()
    {
        Stop(); // The sound may still be playing from the last time.
        if (clip.eventData.isEmpty())
            return;

        const AssetReference sound(clip.eventData.toStdString());
        if (!clip.stopWithTimeline)
            return Audio::AudioManager::PlayOneShot(sound);

        instance = Audio::AudioManager::AcquireInstance(sound);
        instance->Play();
    }

    PlayAudioEventClip& clip;
    std::shared_ptr<Audio::AudioObject> instance; // null if the sound need not be stopped
    bool wasActive = false;
};

class PlayAudioEventMixer : public Host::Mixer
{
public:
    explicit PlayAudioEventMixer(const QList<Host::Clip*>& clips)
    {
        for (Host::Clip* clip : clips)
            sounds.push_back(std::make_unique<PlayAudioEventBehaviour>(*As<PlayAudioEventClip>(clip)));
    }

    void Evaluate(const Host::TrackFrame& frame) override
    {
        if (frame.duration <= 0)
            return; // This moment is only shown, so it has no sounds.

        for (size_t i = 0; i < sounds.size(); ++i)
            sounds[i]->Update(frame, frame.clips[i]);
    }

    void Pause() override
    {
        for (const auto& sound : sounds)
            sound->Stop();
    }

private:
    std::vector<std::unique_ptr<PlayAudioEventBehaviour>> sounds; // one for each clip
};

}

std::unique_ptr<Host::Mixer> PlayAudioEventTrack::MakeMixer(Host::Director&)
{
    return std::make_unique<PlayAudioEventMixer>(Clips());
}

std::string PlayAudioEventTrack::Fault() const
{
    for (const Host::Clip* each : Clips())
    {
        const auto& clip = *As<const PlayAudioEventClip>(each);
        if (!clip.isTrigger && !clip.stopWithTimeline)
            return "The sound " + clip.eventData.toStdString() +
                   " is to end with its clip, so it needs stopWithTimeline: true.";
    }
    return {};
}

}
