#include "Tovrask.Audio/AudioManager.h"

#include "Base/Json.h"
#include "Base/Random.h"
#include "Host/Testing/HostTest.h"
#include "Host/Testing/MemoryBundles.h"
#include "Host/Testing/SoundFile.h"
#include "Tovrask.AssetBundles/AssetStore.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioEventManager.h"

#include <cmath>
#include <numbers>
#include <set>

namespace Tovrask::Audio
{

using AssetBundles::BundleResources;

struct AudioManagerTest : Host::Testing::HostTest
{
    static constexpr int PoolSize = 4;
    static constexpr size_t SamplesInFrame = Host::AudioMixer::SampleRate / 60;
    static constexpr float Loudness = 0.5f; // of all clips; the mixer compresses samples above 0.8

    AudioManagerTest()
    {
        files.files["LocalBundles/catalog.json"] = R"({"bundles": [{"id": 1, "name": "sounds"}], "assets": [
            {"guid": "Short", "extension": ".wav", "bundle": 1}, {"guid": "Middle", "extension": ".wav", "bundle": 1},
            {"guid": "Long", "extension": ".wav", "bundle": 1}, {"guid": "Broken", "extension": ".wav", "bundle": 1}]})";
        Bundle("android")["AssetBundleManifest.json"] = R"({"bundles": [{"name": "sounds"}]})";
        Bundle("sounds") = {
            {"Short.wav", Sound(0.5)}, {"Middle.wav", Sound(1)}, {"Long.wav", Sound(2)}, {"Broken.wav", "no sound"}};
        resources = std::make_unique<BundleResources>(bundles, files, std::span<const AssetBundles::AssetKind>());
        AudioManager::Init(PoolSize);
        updating = platform.frames.During(Host::FrameStage::Audio).Subscribe([] { AudioManager::Update(); });
    }
    ~AudioManagerTest() { AudioManager::End(); }

    std::map<std::string, std::string, std::less<>>& Bundle(const std::string& name)
    {
        return bundles.bundles[files.FullPath("LocalBundles/android/" + name + ".bundle")].files;
    }

    static std::string Sound(double seconds)
    {
        const double samples = seconds * Host::AudioMixer::SampleRate;
        return Host::Testing::SoundFile(std::vector<float>(static_cast<size_t>(samples), Loudness));
    }

    static AudioEventData Data(std::initializer_list<const char*> clips, ELoopMode loopMode = ELoopMode::OneShot)
    {
        AudioEventData data;
        for (const char* clip : clips)
            data.AudioDefinitions.push_back({.ClipReference = AssetReference(clip)});
        data.LoopMode = loopMode;
        return data;
    }

    std::shared_ptr<AudioObject> Play(const AudioEventData& data)
    {
        auto object = AudioManager::AcquireInstance(&data);
        object->Play();
        return object;
    }

    struct Volume
    {
        float left;
        float right;
    };

    // Plays one frame and returns the volume at its end. A clip with its normal volume has 1.
    Volume Listen()
    {
        std::vector<float> samples(2 * SamplesInFrame); // left and right in turn
        platform.audio.Mix(samples);
        return {samples[samples.size() - 2] / Loudness, samples.back() / Loudness};
    }

    // Plays the sounds for some seconds. Returns the samples of the left side.
    std::vector<float> Record(int seconds)
    {
        std::vector<float> left;
        std::vector<float> samples(2 * SamplesInFrame); // left and right in turn
        for (int frame = 0; frame < seconds * 60; ++frame)
        {
            platform.audio.Mix(samples);
            for (size_t i = 0; i < samples.size(); i += 2)
                left.push_back(samples[i]);
            AudioManager::Update();
        }
        return left;
    }

    // Returns the samples of one second, in which the wave repeats ten times.
    static std::vector<float> SineWave()
    {
        constexpr float Periods = 10;
        std::vector<float> wave(Host::AudioMixer::SampleRate);
        for (size_t i = 0; i < wave.size(); ++i)
        {
            const float part = static_cast<float>(i) / static_cast<float>(wave.size());
            wave[i] = Loudness * std::sin(part * Periods * 2 * std::numbers::pi_v<float>);
        }
        return wave;
    }

    // Starts the same sound four times, with 0.1 seconds between the starts. Returns the numbers of the sounds that
    // play after that. The first sound has the number 1.
    std::vector<int> PlayingAfterFourStarts(const AudioEventData& data)
    {
        std::vector<std::shared_ptr<AudioObject>> objects;
        for (int i = 0; i < 4; ++i)
        {
            objects.push_back(Play(data));
            Advance(0.1);
        }
        std::vector<int> playing;
        for (size_t i = 0; i < objects.size(); ++i)
        {
            if (objects[i]->IsPlaying())
                playing.push_back(static_cast<int>(i) + 1);
        }

        for (const auto& object : objects)
            AudioManager::ReleaseInstance(object, /*stopImmediately=*/true);
        Step();
        return playing;
    }

    // Returns the first letters of the clips in the order in which they play.
    std::string Played(const AudioEventData& data, size_t count)
    {
        AudioEventManager manager(platform.audio, /*poolSize=*/1);
        const AudioEvent* event = manager.PlayOneShot(data);
        std::string played;
        double previousTime = event->GetSourceLength();
        while (played.size() < count)
        {
            const bool hasNewClip = event->GetSourceTime() < previousTime;
            if (hasNewClip)
                played += event->GetSourceLength() == 0.5 ? 'S' : event->GetSourceLength() == 1 ? 'M' : 'L';
            previousTime = event->GetSourceTime();
            Step();
            manager.OnUpdate(1.0f / 60);
        }
        return played;
    }

    Host::Testing::MemoryBundles bundles;
    std::unique_ptr<BundleResources> resources;
    Subscription updating;
};

TEST_F(AudioManagerTest, PlayModeDecidesTheOrderOfTheClips)
{
    using enum EPlayMode;
    struct Case
    {
        const char* rule;
        EPlayMode mode;
        std::vector<float> probabilities = {1, 1, 1};
        std::vector<CustomPlayModeEntry> steps = {};
        const char* played; // S is the short clip, M the middle one, and L the long one.
    };
    const Case cases[] = {
        {.rule = "Sequential repeats the clips in their order.", .mode = Sequential, .played = "SMLSML"},
        {.rule = "A clip with the probability 0 does not play.",
            .mode = Probability,
            .probabilities = {0, 1, 0},
            .played = "MMMMMM"},
        {.rule = "If no clip has a probability, the first clip plays.",
            .mode = Probability,
            .probabilities = {0, 0, 0},
            .played = "SSSSSS"},
        {.rule = "UserDefined plays the clip that the caller has chosen, by default the first one.",
            .mode = UserDefined,
            .played = "SSSSSS"},
        {.rule = "Two clips in their order, then the first clip, and again.",
            .mode = Custom,
            .steps = {{.PlayMode = Sequential, .Value = 2}, {.PlayMode = UserDefined, .Value = 0}},
            .played = "SMSSMS"},
        {.rule = "The last clip, then all clips from there, without end.",
            .mode = Custom,
            .steps = {{.PlayMode = UserDefined, .Value = 2}, {.PlayMode = Sequential, .Value = -1}},
            .played = "LLSMLS"},
    };
    for (const Case& test : cases)
    {
        AudioEventData data = Data({"Short", "Middle", "Long"}, ELoopMode::LoopCycle);
        data.PlayMode = test.mode;
        data.CustomPlayModeList = test.steps;
        for (size_t i = 0; i < data.AudioDefinitions.size(); ++i)
            data.AudioDefinitions[i].Probability = test.probabilities[i];
        EXPECT_EQ(Played(data, 6), test.played) << test.rule;
    }
}

TEST_F(AudioManagerTest, RandomNoRepeatPlaysNoClipTwiceInARow)
{
    AudioEventData data = Data({"Short", "Middle", "Long"}, ELoopMode::LoopCycle);
    data.PlayMode = EPlayMode::RandomNoRepeat;
    Random::SetSeed(3);                                    // so that a failure can be repeated
    const std::string played = Played(data, /*count=*/31); // 30 changes of the clip
    for (size_t i = 1; i < played.size(); ++i)
        EXPECT_NE(played[i], played[i - 1]) << played;
}

TEST_F(AudioManagerTest, RandomNoRepeatPlaysAllClipsInEachRound)
{
    AudioEventData data = Data({"Short", "Middle", "Long"}, ELoopMode::LoopCycle);
    data.PlayMode = EPlayMode::RandomNoRepeat;
    Random::SetSeed(3); // so that a failure can be repeated

    // The last clip of a round is also the first clip of the next round. So each round adds only two clips.
    constexpr size_t Rounds = 5;
    const std::string played = Played(data, /*count=*/1 + 2 * Rounds);
    for (size_t i = 0; i < Rounds; ++i)
    {
        const std::string round = played.substr(2 * i, 3);
        EXPECT_EQ(std::set(round.begin(), round.end()).size(), 3) << round << " in " << played;
    }
}

// The test cuts one wave into two clips. So any gap or jump between the clips can be found.
TEST_F(AudioManagerTest, ClipsFollowEachOtherWithoutAGap)
{
    const std::vector<float> wave = SineWave();                      // one second
    constexpr size_t Cut = SamplesInFrame * 28 + SamplesInFrame / 2; // in the middle of a frame
    Bundle("sounds")["Short.wav"] = Host::Testing::SoundFile(std::span(wave).first(Cut));
    Bundle("sounds")["Middle.wav"] = Host::Testing::SoundFile(std::span(wave).subspan(Cut));

    const AudioEventData data = Data({"Short", "Middle"}, ELoopMode::LoopCycle);
    const auto object = Play(data);
    const std::vector<float> heard = Record(/*seconds=*/5);
    for (size_t i = 0; i < heard.size(); ++i)
        ASSERT_NEAR(heard[i], wave[i % wave.size()], 0.001f) << "sample " << i;
}

TEST_F(AudioManagerTest, LimitsDecideWhichSoundsPlay)
{
    using enum StealInstance;
    AudioGroupData groupOfTwo;
    groupOfTwo.maxInstances = 2;
    struct Case
    {
        const char* rule;
        int instanceLimit = 0;
        StealInstance steal = Dont;
        float overlappingLimit = 0;
        const AudioGroupData* group = nullptr;
        std::vector<int> playing; // Four sounds start, with 0.1 seconds between them. These sounds are left.
    };
    const Case cases[] = {
        {.rule = "Two instances are allowed.", .instanceLimit = 2, .playing = {1, 2}},
        {.rule = "A new sound replaces the oldest one.", .instanceLimit = 2, .steal = StealOldest, .playing = {3, 4}},
        {.rule = "A new sound replaces the newest one.", .instanceLimit = 2, .steal = StealNewest, .playing = {1, 4}},
        {.rule = "A sound must play for 0.25 seconds before the next one may start.",
            .instanceLimit = 4,
            .overlappingLimit = 0.125f, // of 2 seconds
            .playing = {1, 4}},
        {.rule = "Two sounds of the group are allowed.", .group = &groupOfTwo, .playing = {1, 2}},
    };
    for (const Case& test : cases)
    {
        AudioEventData data = Data({"Long"});
        data.InstanceLimit = test.instanceLimit;
        data.StealInstance = test.steal;
        data.OverlappingLimitRelativeLength = test.overlappingLimit;
        data.Group = test.group;
        EXPECT_EQ(PlayingAfterFourStarts(data), test.playing) << test.rule;
    }
}

TEST_F(AudioManagerTest, FullPoolRefusesASoundOfTheSamePriority)
{
    const AudioEventData data = Data({"Long"});
    std::vector<std::shared_ptr<AudioObject>> objects;
    for (int i = 0; i < PoolSize; ++i)
        objects.push_back(Play(data));
    AudioManager::PlayOneShot(&data);
    for (const auto& object : objects)
        EXPECT_TRUE(object->IsPlaying()) << "The new sound replaces no other sound.";
}

TEST_F(AudioManagerTest, ImportantSoundReplacesTheLeastImportantOne)
{
    AudioEventData low = Data({"Long"}), normal = Data({"Long"}), high = Data({"Long"});
    low.Priority = EPriority::Low;
    high.Priority = EPriority::High;
    const auto normalSound = Play(normal);
    const auto olderLowSound = Play(low);
    const auto newerLowSound = Play(low);
    const auto highSound = Play(high);

    AudioManager::PlayOneShot(&high); // The pool has only four places.
    EXPECT_FALSE(olderLowSound->IsPlaying()) << "Among sounds of the same priority, the oldest one is replaced.";
    EXPECT_TRUE(newerLowSound->IsPlaying());
    EXPECT_TRUE(normalSound->IsPlaying());
    EXPECT_TRUE(highSound->IsPlaying());
}

// A sound that takes one second to fade in, and one second to fade out.
struct OneSecondFadeTest : AudioManagerTest
{
    OneSecondFadeTest() { data.FadeInOut.FadeInTime = data.FadeInOut.FadeOutTime = {1, 1}; }

    float VolumeAfter(double seconds)
    {
        float volume = 0;
        for (int frames = static_cast<int>(seconds * 60); frames > 0; --frames)
        {
            volume = Listen().left;
            manager.OnUpdate(1.0f / 60);
        }
        return volume;
    }

    AudioEvent& PlayUntilFadedIn()
    {
        AudioEvent* event = manager.PlayOneShot(data);
        EXPECT_NEAR(VolumeAfter(1.1), 1, 0.01f);
        return *event;
    }

    AudioEventData data = Data({"Long"}, ELoopMode::LoopSingle);
    AudioEventManager manager{platform.audio, /*poolSize=*/1};
};

TEST_F(OneSecondFadeTest, FadesInAfterTheDelay)
{
    data.AudioDefinitions[0].Delay = 1;
    manager.PlayOneShot(data);
    EXPECT_EQ(VolumeAfter(1), 0);
    EXPECT_NEAR(VolumeAfter(0.5), 0.5f, 0.05f);
    EXPECT_NEAR(VolumeAfter(0.6), 1, 0.01f);
}

TEST_F(OneSecondFadeTest, MuteNeedsNoFade)
{
    AudioEvent& event = PlayUntilFadedIn();
    event.SetMute(true);
    EXPECT_EQ(VolumeAfter(0.1), 0);
    event.SetMute(false);
    EXPECT_NEAR(VolumeAfter(0.1), 1, 0.01f);
}

TEST_F(OneSecondFadeTest, StoppedSoundCanFadeInAgain)
{
    AudioEvent& event = PlayUntilFadedIn();
    event.Stop(/*immediate=*/false);
    EXPECT_NEAR(VolumeAfter(0.5), 0.5f, 0.05f);

    const double timeBefore = event.GetSourceTime();
    event.Play();
    EXPECT_NEAR(VolumeAfter(0.25), 0.75f, 0.05f) << "The sound fades in from its current volume.";
    EXPECT_GT(event.GetSourceTime(), timeBefore) << "The clip continues and does not start again.";
}

TEST_F(OneSecondFadeTest, DelayedStopFadesOutBeforeItsTime)
{
    AudioEvent& event = PlayUntilFadedIn();
    event.StopDelayed(/*delay=*/2, /*immediate=*/false);
    EXPECT_NEAR(VolumeAfter(1), 1, 0.05f);
    EXPECT_NEAR(VolumeAfter(0.5), 0.5f, 0.05f);
    EXPECT_EQ(VolumeAfter(0.6), 0);
    EXPECT_FALSE(event.IsPlaying());
}

TEST_F(OneSecondFadeTest, PauseDelaysAPlannedStop)
{
    AudioEvent& event = PlayUntilFadedIn();
    event.StopDelayed(/*delay=*/2, /*immediate=*/false);
    EXPECT_NEAR(VolumeAfter(1.5), 0.5f, 0.05f);

    event.Pause(true);
    EXPECT_EQ(VolumeAfter(2), 0);
    EXPECT_TRUE(event.IsPlaying()) << "A paused sound does not end.";

    event.Pause(false);
    EXPECT_NEAR(VolumeAfter(0.25), 0.25f, 0.05f) << "The fade continues after the pause.";
    EXPECT_EQ(VolumeAfter(0.3), 0);
    EXPECT_FALSE(event.IsPlaying());
}

TEST_F(AudioManagerTest, StoppingASoundTwicePlaysOneOutro)
{
    const AudioEventData outro = Data({"Short"});
    AudioEventData data = Data({"Long"});
    data.FadeInOut.FadeOutTime = {0.2f, 0.2f}; // The outro starts together with the fade-out.
    data.Outro = &outro;
    AudioEventManager manager(platform.audio, /*poolSize=*/3);
    AudioEvent* event = manager.PlayOneShot(data);
    event->Stop(/*immediate=*/false);
    event->Stop(/*immediate=*/false);
    EXPECT_TRUE(manager.PlayOneShot(outro)) << "The sound and one outro leave a place in the pool.";
    EXPECT_FALSE(manager.PlayOneShot(outro)) << "The pool is full.";
}

TEST_F(AudioManagerTest, ReleasedObjectCannotBeUsed)
{
    const AudioEventData data = Data({"Long"});
    const auto object = AudioManager::AcquireInstance(&data);
    AudioManager::ReleaseInstance(object, /*stopImmediately=*/true);
    EXPECT_THROW(object->Play(), InvalidOperationException);
    EXPECT_THROW(AudioManager::ReleaseInstance(object, /*stopImmediately=*/true), InvalidOperationException);
}

TEST_F(AudioManagerTest, ReleasedObjectCanBeAcquiredAgain)
{
    const AudioEventData data = Data({"Long"});
    std::vector<std::shared_ptr<AudioObject>> objects;
    for (int i = 0; i < PoolSize; ++i)
        objects.push_back(AudioManager::AcquireInstance(&data));
    EXPECT_THROW(AudioManager::AcquireInstance(&data), InvalidOperationException) << "All objects are in use.";

    AudioManager::ReleaseInstance(objects[2], /*stopImmediately=*/true);
    EXPECT_EQ(AudioManager::AcquireInstance(&data), objects[2]);
}

TEST_F(AudioManagerTest, ObjectOfAnEndedSoundChangesNoOtherSound)
{
    const AudioEventData data = Data({"Short"});
    const auto ended = Play(data);
    Advance(0.6); // The clip has 0.5 seconds.
    EXPECT_FALSE(ended->IsPlaying());

    const auto other = Play(data); // Uses the place of the ended sound.
    ended->SetVolume(0);
    Step();
    EXPECT_NEAR(Listen().left, 1, 0.01f) << "The other sound keeps its volume.";
    ended->Stop(/*immediately=*/true);
    EXPECT_FALSE(ended->IsPlaying());
    EXPECT_TRUE(other->IsPlaying());
}

TEST_F(AudioManagerTest, ObjectsFromBeforeInitStaySilent)
{
    const AudioEventData data = Data({"Short"});
    const auto object = Play(data);
    AudioManager::Init(PoolSize);
    EXPECT_FALSE(object->IsPlaying());
    object->Play();
    EXPECT_FALSE(object->IsPlaying());
    EXPECT_NO_THROW(AudioManager::ReleaseInstance(object, /*stopImmediately=*/false))
        << "The owner may still release the object.";
}

TEST_F(AudioManagerTest, BrokenClipIsReportedOnceAndBlocksNoOthers)
{
    const AudioEventData good = Data({"Long"}), broken = Data({"Broken"}, ELoopMode::LoopCycle);
    const auto playing = Play(good);
    for (int i = 0; i < 2 * PoolSize; ++i) // more often than the pool has places
    {
        AudioManager::PlayOneShot(&broken);
        Step();
    }
    EXPECT_EQ(reports.size(), 1);
    EXPECT_TRUE(TakeReport().starts_with("IoException: The sound [Broken] cannot be played."));
    EXPECT_TRUE(playing->IsPlaying());
    EXPECT_TRUE(Play(good)->IsPlaying()) << "Broken sounds occupy no place in the pool.";
}

TEST_F(AudioManagerTest, SoundWithoutPitchIsReportedAndEnds)
{
    const std::string error =
        "InvalidOperationException: Unable to play audio with pitch set to 0! SourceMain: [Long], SourceAux: none";
    AudioEventData withoutPitch = Data({"Long"});
    withoutPitch.Pitch = {0, 0};
    AudioManager::PlayOneShot(&withoutPitch);
    EXPECT_EQ(TakeReport(), error);

    const AudioEventData good = Data({"Long"});
    const auto playing = Play(good);
    playing->SetPitch(0); // while the sound is playing
    Step();
    EXPECT_EQ(TakeReport(), error);
    EXPECT_FALSE(playing->IsPlaying());
}

TEST_F(AudioManagerTest, SoundComesFromThePlaceOfItsObject)
{
    AudioEventData data = Data({"Long"}, ELoopMode::LoopSingle);
    data.SourceData = {.spatialBlend = 1, .maxDistance = 10};
    std::optional<Host::Vector3> place = Host::Vector3();
    AudioManager::PlayOneShot(&data, [&] { return place; });

    struct Case
    {
        const char* name;
        std::optional<Host::Vector3> place;
        Volume volume;
    };
    const Case cases[] = {
        {"at the listener", Host::Vector3{0, 0, 0}, {.left = 1, .right = 1}},
        {"beyond the largest distance", Host::Vector3{0, 0, 20}, {.left = 0, .right = 0}},
        {"on the right, at half the largest distance", Host::Vector3{5, 0, 0}, {.left = 0, .right = 0.5f}},
        {"The object is gone, so the sound stays at its last place.", std::nullopt, {.left = 0, .right = 0.5f}},
    };
    for (const Case& test : cases)
    {
        place = test.place;
        Step();
        const Volume volume = Listen();
        EXPECT_NEAR(volume.left, test.volume.left, 0.01) << test.name;
        EXPECT_NEAR(volume.right, test.volume.right, 0.01) << test.name;
    }
}

TEST(Spatial, ApproachingSoundHasAHigherPitch)
{
    const AudioSourceData source{.spatialBlend = 1, .dopplerLevel = 1};
    const Spatial spatial = GetSpatial(source, /*offset=*/{0, 0, 4}, /*earlierOffset=*/{0, 0, 5}, /*seconds=*/0.1f);
    EXPECT_GT(spatial.pitch, 1);
}

TEST_F(AudioManagerTest, BlendChangesTheVolumeOfAGroupGradually)
{
    AudioMixerExtension::Blend("Music", /*decibels=*/-20, /*seconds=*/1);
    Advance(0.5);
    EXPECT_NEAR(platform.audio.Volume("Music"), -10, 1);
    Advance(1);
    EXPECT_EQ(platform.audio.Volume("Music"), -20);

    AudioMixerExtension::Mute(platform.audio, "Music", false); // sets the normal volume of 0 decibels
    Step();
    EXPECT_EQ(platform.audio.Volume("Music"), 0) << "The blend has ended and does not change the volume again.";
}

TEST(AudioEventData, ReadsAuthoredFadeCurves)
{
    const auto data = ReadJson<AudioEventData>(R"({"FadeInOut": {"FadeInCurve": "0 0, 0.2 1, 1 1"}})");
    EXPECT_EQ(data->FadeInOut.FadeInCurve.At(0.5f), 1) << "The curve reaches 1 at 0.2 and stays there.";
}

}
