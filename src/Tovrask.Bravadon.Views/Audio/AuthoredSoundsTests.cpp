#include "Base/Random.h"
#include "Host/Audio/AudioClip.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

using AuthoredSoundsTest = ViewTest;

TEST_F(AuthoredSoundsTest, AllAreHeardAndOnlyMusicAndWeatherGoOn)
{
    constexpr int LongestEffect = 5 * 60; // frames
    test.Step();
    std::vector<float> frame(2 * Host::AudioMixer::SampleRate / 60);
    for (const auto& asset : resources.Catalog().assets)
    {
        if (!asset.guid.starts_with("audio/"))
            continue;
        const auto& data = loaders.Load<Audio::AudioEventData>(AssetReference(asset.guid));
        Random::SetSeed(1); // Some sounds have a random volume. With a fixed seed, it is the same in each run.
        const auto object = Audio::AudioManager::AcquireInstance(&data);
        object->SetVolume(1); // Otherwise, the event's own volume would be applied twice.
        object->Play();
        float loudest = 0;
        for (int i = 0; i < LongestEffect; ++i)
        {
            test.platform.audio.Mix(frame);
            Audio::AudioManager::Update();
            loudest = std::max(loudest, *std::ranges::max_element(frame));
        }
        EXPECT_GT(loudest, 0.02f) << asset.guid;
        const bool goesOn = data.SourceData.MixerGroup == "Music" || asset.guid.starts_with("audio/weather/");
        EXPECT_EQ(object->IsPlaying(), goesOn) << asset.guid;
        Audio::AudioManager::ReleaseInstance(object, true);
    }
}

TEST_F(AuthoredSoundsTest, MusicThatBeginsInTheMiddleIsTheSameAndGoesOnWithoutAClick)
{
    const std::string file = loaders.Load<AssetBundles::PackedFile>(AssetReference("sounds/music/Walk")).Read();
    Host::AudioClip whole(file), clip(file);
    const auto expected = whole.Decode(0, whole.FrameCount());
    const auto samples = clip.Decode(whole.FrameCount() / 2, whole.FrameCount());
    EXPECT_TRUE(std::ranges::equal(samples, expected));

    const auto channels = static_cast<size_t>(whole.ChannelCount());
    int largest = 0;
    for (size_t i = channels; i < samples.size(); ++i)
        largest = std::max(largest, std::abs(samples[i] - samples[i - channels]));
    for (size_t channel = 0; channel < channels; ++channel)
        EXPECT_LT(std::abs(samples[channel] - samples[samples.size() - channels + channel]), largest / 4);
}

}
