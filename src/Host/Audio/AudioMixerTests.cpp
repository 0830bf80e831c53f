#include "Host/Audio/AudioClip.h"
#include "Host/Audio/AudioSource.h"
#include "Host/FrameLoop.h"
#include "Host/Testing/SoundFile.h"

#include <gtest/gtest.h>

#include <cmath>

namespace Host
{

using Testing::SoundFile;

namespace
{

// The wave of Sine changes by at most 0.025 from one sample to the next. A larger step would be heard as a click.
constexpr float SmallestClick = 0.03f;

std::vector<float> Sine(int count)
{
    std::vector<float> samples(static_cast<size_t>(count));
    for (int i = 0; i < count; ++i)
        samples[static_cast<size_t>(i)] = 0.5f * std::sin(static_cast<float>(i) * 0.05f);
    return samples;
}

}

struct AudioMixerTest : testing::Test
{
    std::vector<float> Mix(int frames) // returns the left channel
    {
        const float old = 0.1f; // A device uses the same memory again, so it contains old samples.
        std::vector<float> samples(static_cast<size_t>(frames) * 2, old);
        mixer.Mix(samples);
        std::vector<float> left;
        for (size_t i = 0; i < samples.size(); i += 2)
            left.push_back(samples[i]);
        return left;
    }

    static float LargestStep(const std::vector<float>& samples)
    {
        float largest = 0;
        for (size_t i = 1; i < samples.size(); ++i)
            largest = std::max(largest, std::abs(samples[i] - samples[i - 1]));
        return largest;
    }

    void PlaySine() // at full volume, from the start
    {
        mixer.SetVolume("Music", 0);
        first.SetGroup("Music");
        first.SetVolume(1);
        first.SetPan(0);
        first.SetClip(std::make_shared<AudioClip>(SoundFile(Sine(AudioMixer::SampleRate))));
        Mix(300); // The sound that was played before fades out.
        first.Play();
    }

    // Makes the change in the middle of a wave, where a sudden end would click. Returns what is heard before and after
    // the change.
    std::vector<float> MixDuring(const std::function<void()>& change)
    {
        std::vector<float> heard = Mix(1265);
        change();
        const std::vector<float> after = Mix(2000);
        heard.insert(heard.end(), after.begin(), after.end());
        return heard;
    }

    FrameLoop frames;
    AudioMixer mixer{frames};
    AudioSource first{mixer};
    AudioSource second{mixer};
};

TEST_F(AudioMixerTest, ClipsFollowEachOtherWithoutAGap)
{
    const std::vector<float> whole = Sine(3000);
    const std::span parts(whole);
    constexpr size_t Cut = 1234; // in the middle of a wave, where a gap would be heard
    first.SetClip(std::make_shared<AudioClip>(SoundFile(parts.first(Cut))));
    second.SetClip(std::make_shared<AudioClip>(SoundFile(parts.subspan(Cut))));
    first.Play();
    second.PlayScheduled(first.TimeOfEnd());

    const std::vector<float> heard = Mix(3500);
    for (size_t i = 0; i < heard.size(); ++i)
        ASSERT_NEAR(heard[i], i < whole.size() ? whole[i] : 0, 0.001f) << i;
    EXPECT_FALSE(first.IsPlaying());
    EXPECT_FALSE(second.IsPlaying());
}

TEST_F(AudioMixerTest, ALoopHasNoSeamAtAnyPitch)
{
    constexpr int Period = 480;
    std::vector<float> wave(Period);
    for (int i = 0; i < Period; ++i)
        wave[static_cast<size_t>(i)] = 0.5f * std::sin(static_cast<float>(i) * 6.2831853f / Period);
    first.SetClip(std::make_shared<AudioClip>(SoundFile(wave)));
    first.SetLooping(true);
    for (const float pitch : {1.0f, 0.37f, 1.9f})
    {
        first.SetPitch(pitch);
        first.Play();
        const std::vector<float> heard = Mix(5000);
        // At pitch 1, the wave itself changes by at most 0.007 from one sample to the next. A seam would change more.
        EXPECT_LT(LargestStep(heard), 0.01f * pitch) << pitch;
        const float loudestAtTheEnd = std::ranges::max(std::span(heard).last(1500)); // at least one whole wave
        EXPECT_GT(loudestAtTheEnd, 0.4f) << pitch << ": the wave is repeated until the end";
    }
}

TEST_F(AudioMixerTest, ASoundCanBePlayedAgain)
{
    first.SetClip(std::make_shared<AudioClip>(SoundFile(std::vector<float>(AudioMixer::SampleRate, 0.5f))));
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"end of the clip", [&] { Mix(AudioMixer::SampleRate); }},
        {"stop", [&] { first.Stop(); }},
        {"scheduled end", [&] { first.SetScheduledEndTime(mixer.Time()); }},
    };
    for (const auto& [name, end] : ends)
    {
        first.Play();
        Mix(1000);
        end();
        EXPECT_EQ(Mix(1000).back(), 0) << name;
        first.Play();
        EXPECT_NEAR(Mix(1000).back(), 0.5f, 0.001f) << name;
    }
}

TEST_F(AudioMixerTest, VolumeAndPanChangeTheLoudness)
{
    first.SetClip(std::make_shared<AudioClip>(SoundFile(std::vector<float>(AudioMixer::SampleRate, 0.5f))));
    first.SetGroup("Music");
    first.Play();
    const std::tuple<const char*, std::function<void()>, float, float> changes[] = {
        {"no change", [] {}, 0.5f, 0.5f},
        {"a fifth of the volume", [&] { first.SetVolume(0.2f); }, 0.1f, 0.1f},
        {"only left", [&] { first.SetPan(-1); }, 0.1f, 0},
        {"only right", [&] { first.SetPan(1); }, 0, 0.1f},
        {"20 decibels less, which is a tenth", [&] { mixer.SetVolume("Music", -20); }, 0, 0.01f},
    };
    for (const auto& [name, change, left, right] : changes) // The earlier changes stay.
    {
        change();
        std::vector<float> samples(2000); // long enough for the change, which is gradual
        mixer.Mix(samples);
        EXPECT_NEAR(samples[samples.size() - 2], left, 0.001f) << name;
        EXPECT_NEAR(samples.back(), right, 0.001f) << name;
    }
}

TEST_F(AudioMixerTest, ASoundDoesNotClickWhenItChanges)
{
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"stop", [&] { first.Stop(); }},
        {"pause", [&] { first.SetPaused(true); }},
        {"jump", [&] { first.SetPosition(0.05); }},
        {"silence", [&] { first.SetVolume(0); }},
        {"mute the group", [&] { mixer.SetVolume("Music", -80); }},
        {"pan", [&] { first.SetPan(1); }},
        {"other clip", [&] { first.SetClip(nullptr); }},
        {"scheduled end", [&] { first.SetScheduledEndTime(mixer.Time() + 0.01); }},
    };
    for (const auto& [name, change] : changes)
    {
        PlaySine();
        const float largestStep = LargestStep(MixDuring(change));
        EXPECT_LT(largestStep, SmallestClick) << name;
        EXPECT_GT(largestStep, 0) << name << ": the sound was heard before the change";
    }
}

// A piece of music takes several megabytes of memory.
TEST_F(AudioMixerTest, AReplacedClipIsDeletedAfterItHasFadedOut)
{
    auto clip = std::make_shared<AudioClip>(SoundFile(Sine(AudioMixer::SampleRate)));
    const std::weak_ptr<AudioClip> replaced = clip;
    first.SetClip(std::move(clip));
    first.Play();
    Mix(1000);
    first.SetClip(nullptr);
    EXPECT_FALSE(replaced.expired()) << "The clip still fades out.";
    Mix(1000);
    EXPECT_TRUE(replaced.expired());
}

TEST_F(AudioMixerTest, APausedSoundDoesNotClickWhenItResumes)
{
    PlaySine();
    MixDuring([&] { first.SetPaused(true); });
    const std::vector<float> heard = MixDuring([&] { first.SetPaused(false); });
    EXPECT_LT(LargestStep(heard), SmallestClick);
    EXPECT_GT(LargestStep(heard), 0) << "The sound is heard again.";
}

TEST_F(AudioMixerTest, IsSilentWhileAllGroupsAreSilent)
{
    EXPECT_FALSE(mixer.IsSilent()) << "No group has a volume yet.";
    bool isSilent = false; // as the last event has reported
    const auto follower = mixer.OnVolumeChanged.Subscribe([&] { isSilent = mixer.IsSilent(); });
    constexpr float Silence = -80;  // decibels
    constexpr float FullVolume = 0; // decibels

    mixer.SetVolume("Music", Silence);
    EXPECT_TRUE(isSilent);
    mixer.SetVolume("SFX", FullVolume);
    EXPECT_FALSE(isSilent);
    mixer.SetVolume("SFX", Silence);
    EXPECT_TRUE(isSilent);
    mixer.SetVolume("Music", FullVolume);
    EXPECT_FALSE(isSilent);
}

TEST_F(AudioMixerTest, ManyLoudSoundsStayBelowTheLimit)
{
    const auto clip = std::make_shared<AudioClip>(SoundFile(std::vector<float>(1000, 0.5f)));
    std::vector<std::unique_ptr<AudioSource>> crowd;
    for (int i = 0; i < 40; ++i)
    {
        crowd.push_back(std::make_unique<AudioSource>(mixer));
        crowd.back()->SetClip(clip);
        crowd.back()->Play();
        EXPECT_LT(std::ranges::max(Mix(10)), 1) << crowd.size() << " sounds";
    }
    EXPECT_GT(std::ranges::max(Mix(10)), 0.9f) << "Together, the sounds are louder than each of them.";
}

TEST_F(AudioMixerTest, OnlyTheDeviceMovesTheClockWhileItPlays)
{
    for (int i = 0; i < 60; ++i)
    {
        Mix(AudioMixer::SampleRate / 60);
        frames.Step(1.0 / 60);
    }
    EXPECT_NEAR(mixer.Time(), 1, 0.001) << "Otherwise, music would play twice as fast.";
    for (int i = 0; i < 60; ++i)
        frames.Step(1.0 / 60);
    EXPECT_NEAR(mixer.Time(), 2, 0.3) << "Without the device, the clock soon goes on.";
}

// If no device asks for samples, the mixer's clock follows the game's frames.
TEST_F(AudioMixerTest, SoundsEndWithoutADeviceToo)
{
    first.SetClip(std::make_shared<AudioClip>(SoundFile(Sine(AudioMixer::SampleRate / 2)))); // half a second
    first.PlayScheduled(0.5);
    for (int i = 0; i < 59; ++i)
        frames.Step(1.0 / 60);
    EXPECT_TRUE(first.IsPlaying()) << "The sound ends after one second, which is one frame later.";
    frames.Step(0.1);
    EXPECT_FALSE(first.IsPlaying());
}

TEST_F(AudioMixerTest, APauseDelaysTheEndOfASound)
{
    first.SetClip(std::make_shared<AudioClip>(SoundFile(Sine(AudioMixer::SampleRate / 2)))); // half a second
    first.Play();
    frames.Step(0.3);
    first.SetPaused(true);
    frames.Step(0.3);
    first.SetPaused(false);
    EXPECT_NEAR(mixer.Time(), 0.3 + 0.3, 0.001) << "The clock does not stop during the pause.";

    frames.Step(0.19);
    EXPECT_TRUE(first.IsPlaying()) << "After the pause, the sound lasts 0.2 seconds.";
    frames.Step(0.1);
    EXPECT_FALSE(first.IsPlaying());
}

TEST(AudioClip, DecodesTheSameSamplesFromAnyStart)
{
    constexpr int Length = 100'000;
    const std::string file = SoundFile(Sine(Length));
    AudioClip whole(file);
    const std::span<const int16_t> expected = whole.Decode(0, Length);

    AudioClip clip(file);
    constexpr int PartLength = 20'000;
    for (const int start : {70'000, Length - 10, 30'000, 0})
    {
        // The result contains the whole clip, but the frames outside of this part may not be decoded yet.
        const std::span<const int16_t> samples = clip.Decode(start, PartLength);
        for (int i = start; i < start + PartLength; ++i)
        {
            const auto frame = static_cast<size_t>(i % Length); // After the last frame, decoding begins again.
            ASSERT_EQ(samples[frame], expected[frame]) << frame;
        }
    }
}

TEST(AudioClip, RefusesFilesWithoutSound)
{
    const std::string partOfHeader = SoundFile(Sine(20000)).substr(0, 30);
    for (const std::string& wrong : {std::string(), std::string("{}"), std::string(5000, 'x'), partOfHeader})
        EXPECT_THROW(AudioClip{wrong}, Base::FormatException) << wrong.substr(0, 10);
}

TEST(AudioClip, DecodesAFileThatLacksItsEnd)
{
    const std::string file = SoundFile(Sine(20'000));
    AudioClip whole(file);
    AudioClip half(file.substr(0, file.size() / 2));
    const std::span<const int16_t> expected = whole.Decode(0, whole.FrameCount());
    const std::span<const int16_t> samples = half.Decode(0, half.FrameCount());

    EXPECT_EQ(samples.size(), half.FrameCount());
    constexpr size_t NearlyHalf = 9'900; // of the samples, because the file begins with a short header
    ASSERT_GT(samples.size(), NearlyHalf);
    for (size_t i = 0; i < NearlyHalf; ++i)
        ASSERT_EQ(samples[i], expected[i]) << i;
}

}
