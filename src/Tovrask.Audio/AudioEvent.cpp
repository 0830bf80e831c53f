#include "Tovrask.Audio/AudioEvent.h"

#include "Base/Format.h"
#include "Base/Random.h"
#include "Host/Audio/AudioClip.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioEventManager.h"

namespace Tovrask::Audio
{

namespace
{

constexpr float HighestPitch = 5;
constexpr float AtOnce = 0;              // the time of a fade that sets its final volume immediately
constexpr double LongestPreparation = 2; // The next clip is chosen at most so many seconds before the end of a clip.

std::string NameOf(const AudioEventDataClip* clip) { return clip ? clip->ClipReference.ToString() : "none"; }

std::string NamesOf(uint8_t state)
{
    constexpr std::pair<EAudioEventState, const char*> States[] = {
        {Playing, "Playing"},
        {Paused, "Paused"},
        {Stopping, "Stopping"},
        {DelayedPlay, "DelayedPlay"},
        {DelayedStop, "DelayedStop"},
        {DelayedFade, "DelayedFade"},
        {CrossFade, "CrossFade"},
    };
    std::string names;
    for (const auto& [bit, name] : States)
    {
        if (state & bit)
            names += (names.empty() ? "" : ", ") + std::string(name);
    }
    return names.empty() ? "Stopped" : names;
}

}

AudioEvent::AudioEvent(AudioEventManager& manager, Host::AudioMixer& mixer)
    : manager(manager), mixer(mixer), tracks{Track(mixer), Track(mixer)}
{
}

void AudioEvent::Initialize(const AudioEventData& eventData, AudioTransform attachedTo)
{
    ++generation; // An AudioObject that has played the previous sound no longer controls this event.
    transform = std::move(attachedTo);
    offset = {};
    data = &eventData;
    fade.Initialize(data->FadeInOut);
    for (Track& track : tracks)
    {
        track.source.SetGroup(data->SourceData.MixerGroup);
        track.crossFade.Initialize(data->CrossFade);
    }
    FollowTransform(/*deltaTime=*/0);
}

void AudioEvent::ResetForPool()
{
    Stop(/*immediate=*/true);
    data = nullptr;
    isMuted = false;
    outInfo = nullptr;
    transform = nullptr;
    ResetPlaybackMode();
    for (Track& track : tracks)
        track.clipData = nullptr;
}

// `callersIndex` is the clip that the caller has chosen. Only the play mode UserDefined uses this index.
void AudioEvent::PrepareMainClip(int callersIndex, bool resetPlayMode)
{
    if (main->source.IsPlaying())
        return; // Play does not restart a sound that is still playing.

    if (resetPlayMode)
        ResetPlaybackMode();
    ChooseClip(*main, callersIndex);
}

void AudioEvent::Play(const PlayOptions& options)
{
    outInfo = options.outInfo;
    if (IsPlaying())
        CancelStop();
    // The source is asked again, because the clip may have ended since the last frame.
    if (!main->source.IsPlaying())
        Start(options);
}

// Cancels a planned or running stop. The sound then fades in from its current volume.
void AudioEvent::CancelStop()
{
    if (Is(DelayedStop))
    {
        for (Track& track : tracks)
            track.source.KeepPlaying();
    }
    Clear(DelayedStop | DelayedFade | Stopping);
    fade.StartFadeIn();
}

void AudioEvent::Start(const PlayOptions& options)
{
    if (!options.clipAlreadySet || !main->source.Clip())
        PrepareMainClip(options.playModeIndex, options.resetPlayMode);
    initialVolume = Need(data).Volume.Value();
    initialPitch = data->Pitch.Value();
    main->source.SetLooping(data->LoopMode == ELoopMode::LoopSingle);
    main->crossFade.StartFadeIn(AtOnce); // The first clip has no cross-fade.

    state = Playing; // Removes the bits of an earlier start, such as Stopping.
    const float delay = main->clipData->Delay + options.delay;
    const bool isDelayed = delay > 0;
    if (isDelayed)
    {
        Add(DelayedPlay);
        startTime = mixer.Time() + delay;
    }
    StartFade(options.withFade);

    ApplyVolumeAndPitch(); // This must happen before the sound starts.
    if (isDelayed)
        main->source.PlayScheduled(startTime);
    else
        main->source.Play();
    if (data->Intro)
        manager.PlayOneShot(*data->Intro, transform);
}

void AudioEvent::StartFade(bool withFade)
{
    if (!withFade)
        fade.StartFadeIn(AtOnce);
    else if (!Is(DelayedPlay))
        fade.StartFadeIn();
    else
    {
        fade.Reset(); // The sound stays silent until Advance starts the fade.
        Add(DelayedFade);
    }
}

void AudioEvent::Stop(bool immediate)
{
    if (!data)
        return; // This event is in the pool.
    if (!immediate && TryFadeOut())
        return;

    state = Stopped;
    fade.Reset();
    for (Track& track : tracks)
        track.source.SetClip(nullptr);
}

// Returns false if the sound has not started yet, or if it has no fade.
bool AudioEvent::TryFadeOut()
{
    if (Is(Stopping))
        return true;
    if (!IsPlaying() || Is(DelayedPlay))
        return false;

    fade.StartFadeOut();
    if (!fade.IsActive())
        return false;

    Add(Stopping);
    if (data->Outro)
        manager.PlayOneShot(*data->Outro, transform);
    return true;
}

void AudioEvent::StopDelayed(double delay, bool immediate)
{
    stopTime = mixer.Time() + delay;
    for (Track& track : tracks)
        track.source.SetScheduledEndTime(stopTime);
    // A planned fade-in is cancelled, too. A sound that waits for its fade-in stays silent.
    Clear(DelayedPlay | DelayedFade);
    Add(DelayedStop);
    if (!immediate)
        Add(DelayedFade);
}

void AudioEvent::Pause(bool pause)
{
    if (pause == Is(Paused))
        return;

    for (Track& track : tracks)
        track.source.SetPaused(pause);
    if (pause)
    {
        Add(Paused);
        pauseTime = mixer.Time();
    }
    else
    {
        Clear(Paused);
        const double pauseLength = mixer.Time() - pauseTime;
        startTime += pauseLength;
        stopTime += pauseLength;
    }
}

void AudioEvent::OnUpdate(float deltaTime)
{
    FollowTransform(deltaTime);
    Advance(deltaTime);
    if (outInfo)
        *outInfo = {.EventState = state, .CurrentClip = main->source.Clip()};
}

void AudioEvent::FollowTransform(float deltaTime)
{
    const Host::Vector3 earlier = offset;
    if (transform)
        offset = transform().value_or(offset); // If the object is gone, the sound stays at its last position.
    spatial = GetSpatial(data->SourceData, offset, earlier, deltaTime);
    for (Track& track : tracks)
        track.source.SetPan(spatial.pan);
}

void AudioEvent::Advance(float deltaTime)
{
    if (Is(Paused))
        return;

    const double now = mixer.Time();
    if (Is(DelayedPlay))
    {
        if (now < startTime)
            return;
        if (Is(DelayedFade))
            fade.StartFadeIn();
        Clear(DelayedPlay | DelayedFade);
    }

    fade.OnUpdate(deltaTime);
    for (Track& track : tracks)
        track.crossFade.OnUpdate(deltaTime);
    if (Is(Stopping) && !fade.IsActive())
        return Stop(/*immediate=*/true);
    if (Is(DelayedStop))
        UpdateDelayedStop(now);
    if (!IsPlaying())
        return; // UpdateDelayedStop may have stopped the sound.

    if (data->LoopMode == ELoopMode::LoopCycle)
    {
        PrepareNextClip();
        UpdateCrossFade();
    }
    HandleEndOfClip();
    if (IsPlaying())
        ApplyVolumeAndPitch();
}

// Starts a planned fade early enough, and stops the sound at stopTime.
void AudioEvent::UpdateDelayedStop(double now)
{
    if (Is(DelayedFade))
    {
        const float length = data->FadeInOut.FadeOutTime.Value();
        if (length <= 0)
            Clear(DelayedFade); // The sound ends without a fade.
        else if (now >= stopTime - length)
        {
            Clear(DelayedFade);
            fade.StartFadeOut(length);
        }
    }
    if (now >= stopTime)
        Stop(/*immediate=*/true);
}

// Chooses the next clip early and schedules its start, so that there is no gap between two clips.
void AudioEvent::PrepareNextClip()
{
    if (next->source.Clip() || !main->source.Clip())
        return;

    const double length = main->source.Clip()->Length();
    const double left = length - main->source.Position();
    if (left >= std::min(length / 2, LongestPreparation))
        return;

    ChooseClip(*next, playModeIndex);
    next->crossFade.Reset(); // The clip is silent until UpdateCrossFade starts its fade-in.
    if (Overlap() <= 0)
        next->crossFade.StartFadeIn(AtOnce); // Without an overlap, there is no cross-fade.
    next->source.SetLooping(false);
    next->source.PlayScheduled(main->source.TimeOfEnd() - Overlap());
    if (Is(DelayedStop))
        next->source.SetScheduledEndTime(stopTime);
}

void AudioEvent::UpdateCrossFade()
{
    if (Is(CrossFade) || !next->source.Clip() || Overlap() <= 0)
        return;

    const double beginOfOverlap = main->source.Clip()->Length() - Overlap();
    if (main->source.Position() < beginOfOverlap)
        return;

    Add(CrossFade);
    main->crossFade.StartFadeOut(main->clipData->LeadOutLength);
    next->crossFade.StartFadeIn(next->clipData->LeadInLength);
}

// Returns for how many seconds both clips play at the same time.
double AudioEvent::Overlap() const { return main->clipData->LeadOutLength + next->clipData->LeadInLength; }

void AudioEvent::HandleEndOfClip()
{
    if (main->source.IsPlaying())
        return;
    if (!next->source.IsPlaying())
        return Stop(/*immediate=*/true);

    std::swap(main, next);
    next->source.SetClip(nullptr);
    next->clipData = nullptr;
    main->crossFade.StartFadeIn(AtOnce); // Ends the cross-fade if it is still running.
    Clear(CrossFade);
}

void AudioEvent::ApplyVolumeAndPitch()
{
    for (Track* track : {main, next})
    {
        if (!track->clipData)
            continue;
        const float trackPitch = initialPitch * pitch * track->clipData->Pitch;
        if (trackPitch <= 0)
            throw InvalidOperationException(
                Format("Unable to play audio with pitch set to 0! SourceMain: {0}, SourceAux: {1}",
                    NameOf(main->clipData), NameOf(next->clipData)));

        track->source.SetPitch(trackPitch * spatial.pitch);
        const float faded = fade.FadeVolume() * track->crossFade.FadeVolume();
        track->source.SetVolume(
            isMuted ? 0 : initialVolume * volume * track->clipData->Volume * faded * spatial.volume);
    }
}

void AudioEvent::SetVolume(float factor) { volume = std::clamp(factor, 0.0f, 1.0f); }

void AudioEvent::SetPitch(float factor) { pitch = std::clamp(factor, 0.0f, HighestPitch); }

double AudioEvent::GetSourceTime() const
{
    return main->source.Position() - (main->clipData ? main->clipData->LeadInLength : 0);
}

double AudioEvent::GetSourceLength() const { return main->source.Clip() ? main->source.Clip()->Length() : 0; }

std::string AudioEvent::ToText() const
{
    // AutoDelete is always set, because the manager reuses the event of each finished sound.
    const bool endsWithScene = data && data->StopOnSceneChange;
    const char* attributes = endsWithScene ? "AutoDelete, StopOnSceneChange" : "AutoDelete";
    return Format(
        "[AudioEvent: {0}\nVolume={1:F2}, Pitch={2:F2}, IsPlaying={3}\nAttr={4}\nState={5}\n{6}\nTime={7:F2} / {8:F2}]",
        NameOf(main->clipData), volume, pitch, IsPlaying(), attributes, NamesOf(state), fade, main->source.Position(),
        GetSourceLength());
}

void AudioEvent::RenderDebugGui(bool full, const std::function<void(const std::string&)>& showBox) const
{
    showBox(full ? ToText() : Format("[AudioEvent: {0}]", NameOf(main->clipData)));
}

void AudioEvent::ResetPlaybackMode()
{
    playModeIndex = 0;
    indexPool.clear();
    programStep = 0;
    programCount = 0;
}

void AudioEvent::ChooseClip(Track& track, int callersIndex)
{
    if (!data)
        throw Exception("EventDataInternal is null");

    track.clipData = &At(data->AudioDefinitions, ChooseIndex(data->PlayMode, callersIndex));
    track.source.SetClip(manager.LoadClip(track.clipData->ClipReference));
    track.source.SetPosition(track.clipData->GetRandomStartPoint());
}

int AudioEvent::ChooseIndex(EPlayMode mode, int callersIndex)
{
    const auto count = static_cast<int>(data->AudioDefinitions.size());
    switch (mode)
    {
    case EPlayMode::Sequential:
    {
        // In this mode, playModeIndex is the next clip. In the other modes, it is the current clip.
        const int chosen = playModeIndex;
        playModeIndex = chosen + 1 < count ? chosen + 1 : 0;
        return chosen;
    }
    case EPlayMode::Probability:
        playModeIndex = ChooseByProbability();
        break;
    case EPlayMode::RandomNoRepeat:
    case EPlayMode::RandomNoRepeatGlobal:
        playModeIndex = ChooseWithoutRepeat();
        break;
    case EPlayMode::UserDefined:
        playModeIndex = std::max(std::min(callersIndex, count - 1), 0); // std::clamp needs at least one clip.
        break;
    case EPlayMode::Custom:
        return ChooseByProgram();
    }
    return playModeIndex;
}

int AudioEvent::ChooseByProbability() const
{
    float sum = 0;
    for (const AudioEventDataClip& clip : data->AudioDefinitions)
        sum += clip.Probability;

    float rest = sum * Random::Range(0.0f, 1.0f);
    int index = 0;
    for (const AudioEventDataClip& clip : data->AudioDefinitions)
    {
        rest -= clip.Probability;
        if (rest <= 0)
            return index;
        ++index;
    }
    return index - 1; // If rounding leaves a small rest, the last clip is chosen.
}

// If only one clip is left, all others are added behind it in random order. So no clip plays twice in a row.
int AudioEvent::ChooseWithoutRepeat()
{
    if (indexPool.size() <= 1)
        RefillIndexPool();
    const int chosen = At(indexPool, 0);
    indexPool.erase(indexPool.begin());
    return chosen;
}

// Adds all clips in random order. If a clip is still left in the pool, it stays at the front and is not added again.
void AudioEvent::RefillIndexPool()
{
    constexpr int NoClip = -1;
    const int remaining = indexPool.empty() ? NoClip : indexPool.front();
    const auto firstPosition = static_cast<int>(indexPool.size());
    for (int index = 0; index < static_cast<int>(data->AudioDefinitions.size()); ++index)
    {
        if (index == remaining)
            continue;
        const int position = Random::Range(firstPosition, static_cast<int>(indexPool.size()) + 1);
        indexPool.insert(indexPool.begin() + position, index);
    }
}

int AudioEvent::ChooseByProgram()
{
    const CustomPlayModeEntry& step = At(data->CustomPlayModeList, programStep);
    // For a step with the mode Custom, ChooseIndex would call this function again, without end.
    const int chosen = step.PlayMode == EPlayMode::Custom ? playModeIndex : ChooseIndex(step.PlayMode, step.Value);
    ++programCount;
    const bool isEndless = step.Value < 0;
    const int clips = step.PlayMode == EPlayMode::UserDefined ? 1 : step.Value; // For UserDefined, Value is an index.
    if (!isEndless && programCount >= clips)
    {
        programStep = (programStep + 1) % data->CustomPlayModeList.size();
        programCount = 0;
    }
    return chosen;
}

}
