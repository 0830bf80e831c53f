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
#include <set>

namespace Tovrask::Audio
{

using AssetBundles::BundleResources;

struct AudioManagerTest : Host::Testing::HostTest
{
    static constexpr int PoolSize = 4;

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
        return Host::Testing::SoundFile(std::vector<float>(static_cast<size_t>(seconds * 48000), 0.5f));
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

    // Returns the first letters of the clips in the order in which they play.
    std::string Played(const AudioEventData& data, size_t count)
    {
        AudioEventManager manager(platform.audio, 1);
        const AudioEvent* event = manager.PlayOneShot(data);
        std::string played;
        for (double time = 9; played.size() < count; Step(), manager.OnUpdate(1.0f / 60))
        {
            if (event->GetSourceTime() < time)
                played += event->GetSourceLength() == 0.5 ? 'S' : event->GetSourceLength() == 1 ? 'M' : 'L';
            time = event->GetSourceTime();
        }
        return played;
    }

    Host::Testing::MemoryBundles bundles;
    std::unique_ptr<BundleResources> resources;
    Subscription updating;
};

TEST_F(AudioManagerTest, EveryPlayModeHasItsOrder)
{
    using enum EPlayMode;
    const std::tuple<EPlayMode, std::vector<float>, std::vector<CustomPlayModeEntry>, const char*> cases[] = {
        {Sequential, {1, 1, 1}, {}, "SMLSML"},
        {Probability, {0, 1, 0}, {}, "MMMMMM"},
        {Probability, {0, 0, 0}, {}, "SSSSSS"},
        {UserDefined, {1, 1, 1}, {}, "SSSSSS"},
        {Custom, {1, 1, 1}, {{Sequential, 2}, {UserDefined, 0}}, "SMSSMS"},
        {Custom, {1, 1, 1}, {{UserDefined, 2}, {Sequential, -1}}, "LLSMLS"},
    };
    for (const auto& [mode, weights, program, expected] : cases)
    {
        AudioEventData data = Data({"Short", "Middle", "Long"}, ELoopMode::LoopCycle);
        data.PlayMode = mode;
        data.CustomPlayModeList = program;
        for (size_t i = 0; i < weights.size(); ++i)
            data.AudioDefinitions[i].Probability = weights[i];
        EXPECT_EQ(Played(data, 6), expected);
    }
}

TEST_F(AudioManagerTest, NothingRepeatsBeforeAllHavePlayed)
{
    AudioEventData data = Data({"Short", "Middle", "Long"}, ELoopMode::LoopCycle);
    data.PlayMode = EPlayMode::RandomNoRepeat;
    Random::SetSeed(3);
    const std::string played = Played(data, 31);
    EXPECT_EQ((std::set<char>(played.begin(), played.begin() + 3).size()), 3);
    for (size_t i = 1; i < played.size(); ++i)
        EXPECT_NE(played[i], played[i - 1]) << played;
}

// The test cuts one wave into clips. So any gap or jump between two clips can be found.
TEST_F(AudioManagerTest, ClipFollowsClipWithoutAGap)
{
    std::vector<float> wave(48000);
    for (size_t i = 0; i < wave.size(); ++i)
        wave[i] = 0.5f * std::sin(static_cast<float>(i) * 6.2831853f / 4800);
    const std::span parts(wave);
    Bundle("sounds")["Short.wav"] = Host::Testing::SoundFile(parts.first(23001));
    Bundle("sounds")["Middle.wav"] = Host::Testing::SoundFile(parts.subspan(23001));

    const AudioEventData data = Data({"Short", "Middle"}, ELoopMode::LoopCycle);
    const auto object = Play(data);
    std::vector<float> block(1600);
    for (int frame = 0; frame < 300; ++frame)
    {
        platform.audio.Mix(block);
        for (size_t i = 0; i < block.size(); i += 2)
            ASSERT_NEAR(block[i], wave[(static_cast<size_t>(frame) * 800 + i / 2) % wave.size()], 0.001f) << frame;
        AudioManager::Update();
    }
}

TEST_F(AudioManagerTest, OnlySoManySoundsPlayAtOnce)
{
    using enum StealInstance;
    const AudioGroupData group = []
    {
        AudioGroupData made;
        made.maxInstances = 2;
        return made;
    }();
    struct Case
    {
        const char* name;
        std::function<void(AudioEventData&)> set;
        int plays;
        std::string playing; // the sounds that still play at the end
    };
    const Case cases[] = {
        {"the pool is full", [](auto&) {}, 6, "0123"},
        {"limited", [](auto& data) { data.InstanceLimit = 2; }, 4, "01"},
        {"the oldest sound is replaced", [](auto& data) { data.InstanceLimit = 2, data.StealInstance = StealOldest; },
            4, "23"},
        {"the newest sound is replaced", [](auto& data) { data.InstanceLimit = 2, data.StealInstance = StealNewest; },
            4, "03"},
        {"the next sound comes too soon",
            [](auto& data) { data.InstanceLimit = 4, data.OverlappingLimitRelativeLength = 0.09f; }, 4, "03"},
        {"a group", [&](auto& data) { data.Group = &group; }, 4, "01"},
    };
    for (const Case& test : cases)
    {
        AudioEventData data = Data({"Long"});
        test.set(data);
        std::vector<std::shared_ptr<AudioObject>> objects;
        for (int i = 0; i < test.plays; ++i)
        {
            if (objects.size() < PoolSize)
                objects.push_back(Play(data));
            else
                AudioManager::PlayOneShot(&data);
            Advance(0.07);
        }
        std::string playing;
        for (size_t i = 0; i < objects.size(); ++i)
            if (objects[i]->IsPlaying())
                playing += std::to_string(i);
        EXPECT_EQ(playing, test.playing) << test.name;
        for (const auto& object : objects)
            AudioManager::ReleaseInstance(object, true);
        Step();
    }
}

TEST_F(AudioManagerTest, AnImportantSoundTakesThePlaceOfTheLeastImportantOne)
{
    AudioEventData low = Data({"Long"}), normal = Data({"Long"}), high = Data({"Long"});
    low.Priority = EPriority::Low;
    high.Priority = EPriority::High;
    const std::shared_ptr<AudioObject> objects[] = {Play(normal), Play(low), Play(low), Play(high)};
    AudioManager::PlayOneShot(&high);
    const bool expected[] = {true, false, true, true};
    for (size_t i = 0; i < std::size(objects); ++i)
        EXPECT_EQ(objects[i]->IsPlaying(), expected[i]) << i;
}

TEST_F(AudioManagerTest, FadesFollowTheirTimes)
{
    AudioEventData data = Data({"Long"}, ELoopMode::LoopSingle);
    data.FadeInOut.FadeInTime = data.FadeInOut.FadeOutTime = {0.5f, 0.5f};
    data.AudioDefinitions[0].Delay = 0.5f;
    AudioEventManager manager(platform.audio, 1);
    AudioEvent* event = manager.PlayOneShot(data);

    // Plays for the given number of seconds and returns the volume at the end.
    const auto volumeAfter = [&](double seconds)
    {
        std::vector<float> block(1600);
        for (int frames = static_cast<int>(seconds * 60); frames > 0; --frames)
        {
            platform.audio.Mix(block);
            manager.OnUpdate(1.0f / 60);
        }
        return block.back() / 0.5f;
    };
    EXPECT_EQ(volumeAfter(0.5), 0) << "The sound waits for its delay.";
    EXPECT_NEAR(volumeAfter(0.25), 0.5f, 0.05f) << "The sound fades in.";
    EXPECT_NEAR(volumeAfter(0.5), 1, 0.01f);
    event->SetMute(true);
    EXPECT_EQ(volumeAfter(0.1), 0);
    event->SetMute(false);
    EXPECT_NEAR(volumeAfter(0.1), 1, 0.01f);
    event->Stop(false);
    EXPECT_NEAR(volumeAfter(0.25), 0.5f, 0.05f) << "The sound fades out.";
    event->Play();
    EXPECT_NEAR(volumeAfter(0.1), 0.7f, 0.05f) << "The sound fades in from its present volume.";
    EXPECT_GT(event->GetSourceTime(), 0.9) << "The sound did not start from its beginning.";

    event->StopDelayed(1, false);
    EXPECT_NEAR(volumeAfter(0.5), 1, 0.05f);
    EXPECT_NEAR(volumeAfter(0.25), 0.5f, 0.05f) << "The sound fades out before it has to end.";
    event->Pause(true);
    EXPECT_EQ(volumeAfter(2), 0);
    EXPECT_TRUE(event->IsPlaying());
    event->Pause(false);
    EXPECT_NEAR(volumeAfter(0.1), 0.3f, 0.05f);
    volumeAfter(0.2);
    EXPECT_FALSE(event->IsPlaying());
}

TEST_F(AudioManagerTest, TheOutroComesOnceHoweverOftenTheSoundIsStopped)
{
    const AudioEventData outro = Data({"Short"});
    AudioEventData data = Data({"Long"});
    data.FadeInOut.FadeOutTime = {0.2f, 0.2f};
    data.Outro = &outro;
    AudioEventManager manager(platform.audio, PoolSize);
    AudioEvent* event = manager.PlayOneShot(data);
    event->Stop(false);
    event->Stop(false);
    EXPECT_TRUE(manager.PlayOneShot(outro));
    EXPECT_TRUE(manager.PlayOneShot(outro)) << "Only two of the four places are in use.";
    EXPECT_FALSE(manager.PlayOneShot(outro));
}

TEST_F(AudioManagerTest, AnObjectCanBeUsedUntilItIsReleased)
{
    const AudioEventData data = Data({"Long"});
    std::vector<std::shared_ptr<AudioObject>> objects;
    for (int i = 0; i < PoolSize; ++i)
        objects.push_back(AudioManager::AcquireInstance(&data));
    EXPECT_THROW(AudioManager::AcquireInstance(&data), InvalidOperationException);

    AudioManager::ReleaseInstance(objects[2], true);
    EXPECT_THROW(AudioManager::ReleaseInstance(objects[2], true), InvalidOperationException);
    EXPECT_THROW(objects[2]->Play(), InvalidOperationException);
    EXPECT_EQ(AudioManager::AcquireInstance(&data), objects[2]);
}

TEST_F(AudioManagerTest, AnEndedSoundBelongsToSomebodyElse)
{
    const AudioEventData data = Data({"Short"});
    const auto ended = Play(data);
    Advance(0.6);
    EXPECT_FALSE(ended->IsPlaying());

    const auto other = Play(data);
    ended->SetVolume(0);
    ended->Stop(true);
    EXPECT_FALSE(ended->IsPlaying());
    EXPECT_TRUE(other->IsPlaying());

    AudioManager::Init(PoolSize);
    EXPECT_FALSE(other->IsPlaying());
    other->Play();
    AudioManager::ReleaseInstance(other, false);
}

TEST_F(AudioManagerTest, AFaultySoundIsReportedOnceAndHindersNoOther)
{
    const AudioEventData good = Data({"Long"}), broken = Data({"Broken"}, ELoopMode::LoopCycle);
    AudioEventData tooLow = Data({"Long"});
    tooLow.Pitch = {0, 0};
    const auto playing = Play(good);
    for (int i = 0; i < 2 * PoolSize; ++i)
    {
        AudioManager::PlayOneShot(&broken);
        Step();
    }
    EXPECT_EQ(reports.size(), 1);
    EXPECT_TRUE(TakeReport().starts_with("IoException: The sound [Broken] cannot be played."));

    AudioManager::PlayOneShot(&tooLow);
    EXPECT_EQ(TakeReport(),
        "InvalidOperationException: Unable to play audio with pitch set to 0! SourceMain: [Long], SourceAux: none");
    playing->SetPitch(0);
    Step();
    EXPECT_NE(TakeReport(), "");
    EXPECT_FALSE(playing->IsPlaying());
    Advance(1);
    EXPECT_TRUE(Play(good)->IsPlaying());
}

TEST_F(AudioManagerTest, ASoundFollowsItsObjectThroughTheWorld)
{
    AudioEventData data = Data({"Long"}, ELoopMode::LoopSingle);
    data.SourceData = {.spatialBlend = 1, .maxDistance = 10};
    std::optional<Host::Vector3> place = Host::Vector3();
    AudioManager::PlayOneShot(&data, [&] { return place; });

    const std::tuple<const char*, std::optional<Host::Vector3>, float, float> cases[] = {
        {"at the listener", Host::Vector3{0, 0, 0}, 0.5f, 0.5f},
        {"too far", Host::Vector3{0, 0, 20}, 0, 0},
        {"half way to the right", Host::Vector3{5, 0, 0}, 0, 0.25f},
        {"its object has ended", std::nullopt, 0, 0.25f},
    };
    for (const auto& [name, position, left, right] : cases)
    {
        place = position;
        Step();
        std::vector<float> samples(1000);
        platform.audio.Mix(samples);
        EXPECT_NEAR(samples[998], left, 0.01) << name;
        EXPECT_NEAR(samples[999], right, 0.01) << name;
    }

    data.SourceData.dopplerLevel = 1;
    EXPECT_GT(GetSpatial(data.SourceData, {0, 0, 4}, {0, 0, 5}, 0.1f).pitch, 1)
        << "A sound that comes nearer has a higher pitch.";
    AudioManager::End();
}

TEST_F(AudioManagerTest, BlendsAGroupAndThenLeavesItAlone)
{
    AudioMixerExtension::Blend("Music", -20, 1);
    Advance(0.5);
    EXPECT_NEAR(platform.audio.Volume("Music"), -10, 1);
    Advance(1);
    EXPECT_EQ(platform.audio.Volume("Music"), -20);

    AudioMixerExtension::Mute(platform.audio, "Music", false);
    Step();
    EXPECT_EQ(platform.audio.Volume("Music"), 0);
}

TEST(AudioEventData, ReadsAuthoredFadeCurves)
{
    const auto data = ReadJson<AudioEventData>(R"({"FadeInOut": {"FadeInCurve": "0 0, 0.2 1, 1 1"}})");
    EXPECT_EQ(data->FadeInOut.FadeInCurve.At(0.5f), 1);
}

}
