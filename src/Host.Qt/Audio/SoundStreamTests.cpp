#include "Host.Qt/Audio/SoundStream.h"

#include "Host/Audio/AudioClip.h"
#include "Host/Audio/AudioSource.h"
#include "Host/FrameLoop.h"
#include "Host/Testing/SoundFile.h"

#include <gtest/gtest.h>

#include <array>

namespace Host
{

TEST(SoundStream, ContainsTheSoundsThatArePlayed)
{
    FrameLoop frames;
    AudioMixer mixer(frames);
    AudioSource source(mixer);
    source.SetClip(std::make_shared<AudioClip>(Testing::SoundFile(std::vector<float>(1000, 0.5f))));
    source.SetPan(-1); // only left
    source.Play();

    SoundStream stream(mixer);
    std::array<int16_t, 200> samples{};
    EXPECT_EQ(stream.read(reinterpret_cast<char*>(samples.data()), sizeof(samples)), sizeof(samples));
    EXPECT_NEAR(samples[198], INT16_MAX / 2, 50) << "the left channel";
    EXPECT_EQ(samples[199], 0) << "the right channel";
}

}
