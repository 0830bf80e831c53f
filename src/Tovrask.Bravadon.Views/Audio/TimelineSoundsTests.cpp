#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionWorldView.h"
#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Testing/ChampionEvents.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float Silence = 0.001f; // Quieter samples are inaudible.
constexpr float Audible = 0.02f;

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

    // The clip starts after half a second.
    Host::Director& LoadTimeline(const std::string& clip)
    {
        return test.Load<Host::Director>(
            ("import Host.Qt\nimport Tovrask.Bravadon.Timeline\n"
             "Director { asset: Timeline { duration: 3; PlayAudioEventTrack { "
             "PlayAudioEventClip { start: 0.5; " +
                clip + "} } } }")
                .c_str());
    }
};

TEST_F(TimelineSoundsTest, SoundStartsWithItsClip)
{
    Host::Director& strike = LoadTimeline("duration: 0.01; eventData: 'audio/battle/Strike'");
    strike.PlayFromStart();
    EXPECT_LT(Listen(29), Silence) << "The clip starts with frame 30.";
    EXPECT_GT(Listen(10), Audible) << "A clip that is shorter than a frame also has its sound.";
}

TEST_F(TimelineSoundsTest, SoundMayEndWithItsClip)
{
    Host::Director& music =
        LoadTimeline("duration: 1; eventData: 'audio/music/Calm'; isTrigger: false; stopWithTimeline: true");
    music.PlayFromStart();
    EXPECT_GT(Listen(80), Silence) << "The clip lasts from frame 30 to frame 90.";
    Listen(300);
    EXPECT_LT(Listen(10), Silence);
}

TEST_F(TimelineSoundsTest, SkippedSoundsAreNotPlayed)
{
    auto& scene = test.Load<Host::SceneObject>(R"(
        import Host.Qt
        import Tovrask.Bravadon.Timeline
        import Tovrask.Timeline
        SceneObject {
            Director {
                objectName: "outer"
                asset: Timeline {
                    duration: 9
                    SequenceTrack { target: inner; SequenceClip { duration: 2; holdsAfter: true } }
                }
            }
            Director {
                id: inner
                asset: Timeline {
                    duration: 2
                    PlayAudioEventTrack {
                        PlayAudioEventClip { start: 0.5; duration: 0.1; eventData: "audio/battle/Strike" }
                    }
                }
            }
        })");
    auto& outer = *scene.findChild<Host::Director*>("outer");
    outer.PlayFromStart();
    Listen(10);
    outer.SetTime(3);
    EXPECT_LT(Listen(20), Silence) << "The sound at 0.5 seconds was skipped.";

    outer.PlayFromStart();
    EXPECT_GT(Listen(60), Audible) << "Without a jump, the sound is played.";
}

TEST_F(TimelineSoundsTest, SoundRepeatsWhenItsTimelineRepeats)
{
    // The clip lasts as long as the timeline: one second. Its sound is shorter than half a second.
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
        EXPECT_GT(Listen(30), Audible) << turn;
        EXPECT_LT(Listen(20), Silence) << turn;
        Listen(10);
    }

    Listen(30);
    director.PlayFromStart();
    EXPECT_GT(Listen(10), Audible) << "The timeline started again in the middle of the clip.";
}

TEST_F(TimelineSoundsTest, HealingExplosionAndResurrectionAreAudible)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    champion.SetCharacter("EmpireKnight");
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"healing", [&] { Show<ChampionHealedFxData>(champion); }},
        {"explosion", [&] { Show<ChampionExplodedFxData>(champion); }},
        {"resurrection", [&] { Show<ChampionResurrectFxData>(champion); }},
    };
    for (const auto& [name, show] : cases)
    {
        Listen(120);
        EXPECT_LT(Listen(10), Silence) << "before the " << name;
        show();
        EXPECT_GT(Listen(30), Audible) << name;
    }
}

}

}
