#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Testing/ChampionEvents.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct TimelineSoundsTest : ViewTest
{
    // Returns the loudest sample of the next frames.
    float Listen(int frames)
    {
        float loudest = 0;
        std::vector<float> samples(2 * Host::AudioMixer::SampleRate / 60);
        for (; frames > 0; --frames)
        {
            test.Step();
            test.platform.audio.Mix(samples);
            Audio::AudioManager::Update();
            loudest = std::max(loudest, *std::ranges::max_element(samples));
        }
        return loudest;
    }

    Host::Director& Load(const std::string& clip)
    {
        return test.Load<Host::Director>(("import Host.Qt\nimport Tovrask.Bravadon.Timeline\n"
                                          "Director { asset: Timeline { duration: 3; PlayAudioEventTrack { "
                                          "PlayAudioEventClip { start: 0.5; " +
                                          clip + "} } } }")
                                             .c_str());
    }
};

TEST_F(TimelineSoundsTest, SoundsBeginWithTheirClipAndEndAsAuthorsWish)
{
    constexpr float Silence = 0.001f;
    Host::Director& strike = Load("duration: 0.01; eventData: 'audio/battle/Strike'");
    strike.PlayFromStart();
    EXPECT_LT(Listen(29), Silence);
    EXPECT_GT(Listen(10), 0.02f) << "although the clip is shorter than a frame";
    strike.Stop();
    Listen(300);

    Host::Director& music =
        Load("duration: 1; eventData: 'audio/music/Calm'; isTrigger: false; stopWithTimeline: true");
    music.PlayFromStart();
    EXPECT_GT(Listen(80), Silence);
    Listen(300);
    EXPECT_LT(Listen(10), Silence) << "The music ended with its clip.";
}

TEST_F(TimelineSoundsTest, WhoSkipsAPartDoesNotHearItAllAtOnce)
{
    auto& scene = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Timeline
        import Tovrask.Timeline
        SceneObject {
            Director { objectName: "whole"; asset: Timeline { duration: 9; SequenceTrack { target: part; SequenceClip { duration: 2; holdsAfter: true } } } }
            Director {
                id: part
                asset: Timeline { duration: 2; PlayAudioEventTrack { PlayAudioEventClip { start: 0.5; duration: 0.1; eventData: "audio/battle/Strike" } } }
            }
        })");
    auto& whole = *scene.findChild<Host::Director*>("whole");
    whole.PlayFromStart();
    Listen(10);
    whole.SetTime(3);
    EXPECT_LT(Listen(20), 0.001f);
    whole.PlayFromStart();
    EXPECT_GT(Listen(60), 0.02f);
}

TEST_F(TimelineSoundsTest, ASoundComesAgainInEachTurnAndWithEachStart)
{
    constexpr float Silence = 0.001f;
    auto& director = test.Load<Host::Director>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Timeline
        Director {
            endMode: Director.Loop
            asset: Timeline { PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Strike" } } }
        })");
    director.PlayFromStart();
    for (const char* turn : {"first", "second"})
    {
        EXPECT_GT(Listen(30), 0.02f) << turn;
        EXPECT_LT(Listen(20), Silence) << turn;
        Listen(10);
    }
    Listen(30);
    director.PlayFromStart();
    EXPECT_GT(Listen(10), 0.02f) << "The sound started again before its end.";
}

TEST_F(TimelineSoundsTest, WhoIsHealedExplodesOrRisesIsHeard)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    champion.SetCharacter("EmpireKnight");
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"healed", [&] { Show<ChampionHealedFxData>(champion); }},
        {"explodes", [&] { Show<ChampionExplodedFxData>(champion); }},
        {"rises", [&] { Show<ChampionResurrectFxData>(champion); }},
    };
    for (const auto& [name, show] : cases)
    {
        Listen(120);
        EXPECT_LT(Listen(10), 0.001f) << "before: " << name;
        show();
        EXPECT_GT(Listen(30), 0.01f) << name;
    }
}

}

}
