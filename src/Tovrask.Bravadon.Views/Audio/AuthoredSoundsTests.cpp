#include "Base/Random.h"
#include "Host/Audio/AudioClip.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct AuthoredSoundsTest : ViewTest
{
    // Lets the sounds play for this time. Returns the loudest sample.
    float ListenFor(double seconds)
    {
        float loudest = 0;
        std::vector<float> frame(2 * Host::AudioMixer::SampleRate / 60);
        for (int frames = qRound(seconds * 60); frames > 0; --frames)
        {
            test.platform.audio.Mix(frame);
            Audio::AudioManager::Update();
            loudest = std::max(loudest, *std::ranges::max_element(frame));
        }
        return loudest;
    }

    // Returns the largest step between two neighbouring samples of a channel. The samples of the channels alternate.
    static int LargestStep(std::span<const int16_t> samples, size_t channels)
    {
        int largest = 0;
        for (size_t i = channels; i < samples.size(); ++i)
            largest = std::max(largest, std::abs(samples[i] - samples[i - channels]));
        return largest;
    }
};

}

TEST_F(AuthoredSoundsTest, SoundsAreAudibleAndOnlyMusicAndWeatherRepeat)
{
    int sounds = 0;
    for (const auto& asset : resources.Catalog().assets)
    {
        if (!asset.guid.starts_with("audio/"))
            continue;
        ++sounds;
        const auto& data = loaders.Load<Audio::AudioEventData>(AssetReference(asset.guid));
        Random::SetSeed(1); // Some sounds have a random volume. With a fixed seed, it is the same in each run.
        const auto object = Audio::AudioManager::AcquireInstance(&data);
        object->SetVolume(1); // Otherwise, the event's own volume would be applied twice.
        object->Play();
        EXPECT_GT(ListenFor(5), 0.02f) << asset.guid << " is too quiet.";

        const bool repeats = data.SourceData.MixerGroup == "Music" || asset.guid.starts_with("audio/weather/");
        EXPECT_EQ(object->IsPlaying(), repeats) << asset.guid << ", after five seconds. No effect is longer.";
        Audio::AudioManager::ReleaseInstance(object, /*stopImmediately=*/true);
    }
    EXPECT_GT(sounds, 0);
}

TEST_F(AuthoredSoundsTest, MusicMayStartInTheMiddle)
{
    const std::string file = loaders.Load<AssetBundles::PackedFile>(AssetReference("sounds/music/Walk")).Read();
    Host::AudioClip fromStart(file), fromMiddle(file);
    const int64_t length = fromStart.FrameCount();
    // Decode always returns the samples from the start to the end of the clip. Only the order of the work differs.
    const auto expected = fromStart.Decode(/*from=*/0, length);
    const auto samples = fromMiddle.Decode(/*from=*/length / 2, length);
    EXPECT_TRUE(std::ranges::equal(samples, expected));
}

TEST_F(AuthoredSoundsTest, MusicRepeatsWithoutAClick)
{
    int songs = 0;
    for (const auto& asset : resources.Catalog().assets)
    {
        if (!asset.guid.starts_with("sounds/music/"))
            continue;
        ++songs;
        Host::AudioClip song(loaders.Load<AssetBundles::PackedFile>(AssetReference(asset.guid)).Read());
        const auto channels = static_cast<size_t>(song.ChannelCount());
        const int64_t twoSeconds = 2 * song.SampleRate();
        // Decode returns the whole song, but only the requested part is decoded.
        const auto firstSamples = song.Decode(/*from=*/0, /*count=*/1).first(channels);
        const auto lastTwoSeconds = song.Decode(/*from=*/song.FrameCount() - twoSeconds, /*count=*/twoSeconds)
                                        .last(static_cast<size_t>(twoSeconds) * channels);
        const auto lastSamples = lastTwoSeconds.last(channels);

        // A large step from the last sample to the first sample is a click. A quarter of the largest step in the last
        // two seconds is no click, because steps of this size occur there hundreds of times.
        const int usualStep = LargestStep(lastTwoSeconds, channels) / 4;
        for (size_t channel = 0; channel < channels; ++channel)
            EXPECT_LT(std::abs(firstSamples[channel] - lastSamples[channel]), usualStep) << asset.guid;
    }
    EXPECT_GT(songs, 0);
}

}
