#include "Host/Audio/AudioMixer.h"

#include "Host/Audio/AudioClip.h"
#include "Host/FrameLoop.h"

#include <algorithm>
#include <cmath>

namespace Host
{

namespace
{

constexpr float Silence = -80;              // decibels
constexpr float LargestChange = 1.0f / 240; // per frame; from full volume to silence in 5 milliseconds
constexpr int64_t LongestBlock = 256;       // frames; short, because the game can take the lock only between two blocks
// seconds; if no device asks for samples for this long, the game's frames move the clock
constexpr double LongestWait = 0.25;

float Approach(float value, float target) { return value + std::clamp(target - value, -LargestChange, LargestChange); }

// Compresses loud samples, so that many sounds at once stay below the limit instead of being cut off there.
float Limit(float sample)
{
    constexpr float Untouched = 0.8f;
    constexpr float Room = 1 - Untouched;
    const float over = std::abs(sample) - Untouched;
    return over <= 0 ? sample : std::copysign(Untouched + Room * over / (over + Room), sample);
}

// Catmull-Rom interpolation: a smooth curve through four consecutive samples. Returns the point between `from` and `to`
// that is `part` (0 to 1) of the way to `to`.
float Interpolate(float before, float from, float to, float after, float part)
{
    const float a = (after - before) / 2 + (from - to) * 1.5f;
    const float b = before - from * 2.5f + to * 2 - after / 2;
    return ((a * part + b) * part + (to - before) / 2) * part + from;
}

}

double AudioMixer::Voice::Step() const
{
    return static_cast<double>(std::max(pitch, 0.01f)) * clip->SampleRate() / SampleRate;
}

int64_t AudioMixer::Voice::FramesLeft() const
{
    return static_cast<int64_t>(std::ceil((static_cast<double>(clip->FrameCount()) - position) / Step()));
}

void AudioMixer::Voice::Skip(int64_t frames)
{
    position += static_cast<double>(frames) * Step();
    if (isLooping)
        position = std::fmod(position, clip->FrameCount());
}

// Decodes the part of the clip that is heard in the next `frames` frames of the clock. Returns the samples of the whole
// clip, but samples outside this part may not be decoded yet.
std::span<const int16_t> AudioMixer::Voice::DecodeNext(size_t frames)
{
    const auto now = static_cast<int64_t>(position);
    // SampleNow also reads the previous frame. Before the first frame of a looping clip comes its last frame.
    const int64_t beforeStart = isLooping ? clip->FrameCount() - 1 : 0;
    const int64_t previous = now > 0 ? now - 1 : beforeStart;
    // 5 more: the four frames that SampleNow reads at once, and one for rounding
    const auto needed = static_cast<int64_t>(static_cast<double>(frames) * Step()) + 5;
    return clip->Decode(previous, needed);
}

// Returns the sample at the current position, which may lie between two frames. `decoded` contains the whole clip.
float AudioMixer::Voice::SampleNow(std::span<const int16_t> decoded, int channel) const
{
    const auto sampleAt = [&](int64_t frame)
    {
        constexpr float Loudest = 32768;
        const int64_t length = clip->FrameCount();
        const bool isInside = frame >= 0 && frame < length;
        if (!isInside && !isLooping)
            return 0.0f; // silence before and after the clip
        if (!isInside)
            frame = (frame + length) % length;
        return static_cast<float>(decoded[static_cast<size_t>(frame * clip->ChannelCount() + channel)]) / Loudest;
    };
    const auto frame = static_cast<int64_t>(position);
    const auto part = static_cast<float>(position - static_cast<double>(frame));
    if (part == 0)
        return sampleAt(frame); // The curve below would return the same sample, but slower.
    return Interpolate(sampleAt(frame - 1), sampleAt(frame), sampleAt(frame + 1), sampleAt(frame + 2), part);
}

void AudioMixer::Voice::SetFirstLoudness(float targetLeft, float targetRight)
{
    const bool isFromTheStart = position == 0; // In the middle of a clip, a sudden start would click.
    left = isFromTheStart ? targetLeft : 0;
    right = isFromTheStart ? targetRight : 0;
}

// Plays the next part of the clip and adds it to `samples`, which contain left and right samples in turn.
void AudioMixer::Voice::AddTo(std::span<float> samples, float loudness)
{
    const float targetLeft = loudness * std::min(1.0f, 1 - pan);
    const float targetRight = loudness * std::min(1.0f, 1 + pan);
    if (!isHeard)
        SetFirstLoudness(targetLeft, targetRight);
    isHeard = true;

    const double step = Step();
    const auto length = static_cast<double>(clip->FrameCount());
    const std::span<const int16_t> decoded = DecodeNext(samples.size() / 2);
    for (size_t i = 0; i + 1 < samples.size(); i += 2)
    {
        if (position >= length)
        {
            if (!isLooping)
                return;
            position = std::fmod(position, length);
        }
        left = Approach(left, targetLeft);
        right = Approach(right, targetRight);
        const float leftSample = SampleNow(decoded, /*channel=*/0);
        const float rightSample = clip->ChannelCount() == 2 ? SampleNow(decoded, /*channel=*/1) : leftSample;
        samples[i] += leftSample * left;
        samples[i + 1] += rightSample * right;
        position += step;
    }
}

AudioMixer::AudioMixer(FrameLoop& frames)
    : secondsWithoutDevice(LongestWait),
      frame(frames.During(FrameStage::Audio).Subscribe([this](const Frame& passed) { Skip(passed.unscaledDuration); }))
{
}

double AudioMixer::Time() const
{
    const std::lock_guard lock(mutex);
    return static_cast<double>(clock) / SampleRate;
}

void AudioMixer::SetVolume(const std::string& group, float decibels)
{
    {
        const std::lock_guard lock(mutex);
        const float factor = decibels <= Silence ? 0 : std::pow(10.0f, decibels / 20);
        groups[group] = {.decibels = decibels, .factor = factor};
    }
    // The handlers call other functions of the mixer, which take the lock again.
    OnVolumeChanged.Raise();
}

// Returns 0 decibels, which leave sounds unchanged, for a group whose volume was never set.
float AudioMixer::Volume(const std::string& group) const
{
    const std::lock_guard lock(mutex);
    const auto found = groups.find(group);
    return found == groups.end() ? 0 : found->second.decibels;
}

// Ignores the group without a name. It holds the sources that have no group yet.
bool AudioMixer::IsSilent() const
{
    const std::lock_guard lock(mutex);
    bool hasNamedGroup = false;
    for (const auto& [name, group] : groups)
    {
        if (name.empty())
            continue;
        if (group.factor > 0)
            return false;
        hasNamedGroup = true;
    }
    return hasNamedGroup; // If there is no named group yet, the game will set its volumes later.
}

void AudioMixer::Start(Voice& voice, int64_t begin)
{
    if (!voice.clip)
        return;

    Stop(voice);
    const bool isAtEnd = voice.position >= static_cast<double>(voice.clip->FrameCount());
    if (isAtEnd)
        voice.position = 0;
    voice.begin = begin;
    voice.end = Never;
    voice.isPlaying = true;
    voice.isPaused = false;
    playing.push_back(&voice);
}

void AudioMixer::Stop(Voice& voice)
{
    Fade(voice);
    voice.isPlaying = false;
    std::erase(playing, &voice);
}

// A sudden end would click. So a copy of the voice fades out, and the source can use its voice again at once.
void AudioMixer::Fade(Voice& voice)
{
    if (voice.isHeard)
        fading.push_back(voice);
    voice.isHeard = false;
}

// Returns the length of the next block. A block ends where a source begins or ends, so that both times are exact.
int64_t AudioMixer::NextBlockLength(int64_t mostFrames) const
{
    for (const Voice* voice : playing)
    {
        for (const int64_t time : {voice->begin, voice->end})
        {
            if (time > clock && !voice->isPaused)
                mostFrames = std::min(mostFrames, time - clock);
        }
    }
    return mostFrames;
}

// Moves the clock, calls `play` for each voice that has begun, and stops the voices that have ended.
template<class Play>
void AudioMixer::Advance(int64_t frames, Play play)
{
    for (Voice* voice : playing)
    {
        if (voice->isPaused)
        {
            voice->begin += frames;
            voice->end += frames; // Never is half of the maximum, so this cannot overflow.
        }
        else if (voice->begin <= clock)
            play(*voice);
    }
    clock += frames;

    for (size_t i = playing.size(); i-- > 0;) // from the last to the first, because Stop removes the voice
    {
        if (playing[i]->end <= clock || playing[i]->IsOver())
            Stop(*playing[i]);
    }
}

// While no device asks for samples, the game's frames move the clock.
void AudioMixer::Skip(double seconds)
{
    const std::lock_guard lock(mutex);
    secondsWithoutDevice = hasDeviceAsked ? 0 : secondsWithoutDevice + seconds;
    hasDeviceAsked = false;
    if (secondsWithoutDevice < LongestWait)
        return;

    fading.clear(); // Nothing is heard without a device, so no sound has to fade out.
    framesToSkip += seconds * SampleRate;
    while (framesToSkip >= 1)
    {
        const int64_t frames = NextBlockLength(static_cast<int64_t>(framesToSkip));
        Advance(frames, [&](Voice& voice) { voice.Skip(frames); });
        framesToSkip -= static_cast<double>(frames);
    }
}

// Each frame has two samples, left and right. The lock is free between two blocks, so that the game need not wait until
// all samples are mixed.
void AudioMixer::Mix(std::span<float> samples)
{
    std::ranges::fill(samples, 0.0f);
    while (samples.size() > 1)
    {
        const std::lock_guard lock(mutex);
        hasDeviceAsked = true;
        const int64_t frames = NextBlockLength(std::min(LongestBlock, static_cast<int64_t>(samples.size() / 2)));
        const std::span<float> block = samples.first(static_cast<size_t>(frames) * 2);
        samples = samples.subspan(block.size());

        for (Voice& voice : fading)
            voice.AddTo(block, /*loudness=*/0);
        const auto isSilent = [](const Voice& voice) { return voice.left == 0 && voice.right == 0; };
        std::erase_if(fading, [&](const Voice& voice) { return isSilent(voice) || voice.IsOver(); });
        Advance(frames, [&](Voice& voice) { voice.AddTo(block, voice.volume * voice.group->factor); });
        std::ranges::transform(block, block.begin(), Limit);
    }
}

}
