#include "Tovrask.Audio/AudioEventData.h"
#include "Tovrask.Audio/AudioManager.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaMoodWorldView.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactActivationView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverBannerUiView.h"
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
    // Lets this time pass. Returns the loudest sample.
    float ListenFor(double seconds)
    {
        float loudest = 0;
        std::vector<float> samples(2 * Host::AudioMixer::SampleRate / 60);
        for (int frames = qRound(seconds * 60); frames > 0; --frames)
        {
            test.Step();
            test.platform.audio.Mix(samples);
            Audio::AudioManager::Update();
            loudest = std::max(loudest, *std::ranges::max_element(samples));
        }
        return loudest;
    }

    // Loads a timeline of three seconds with one sound.
    Host::Director& LoadTimeline(const std::string& clip)
    {
        return test.Load<Host::Director>(
            ("import Host.Qt\nimport Tovrask.Bravadon.Timeline\n"
             "Director { asset: Timeline { duration: 3; PlayAudioEventTrack { "
             "PlayAudioEventClip { " +
                clip + "} } } }")
                .c_str());
    }

    // Shows an event on the champion. Returns the loudest sample.
    template<class Event>
    float ListenTo(ChampionWorldViewBase& champion)
    {
        ListenFor(2); // until earlier sounds have ended
        EXPECT_LT(ListenFor(0.2), Silence);
        Show<Event>(champion);
        return ListenFor(0.5);
    }
};

}

TEST_F(TimelineSoundsTest, SoundStartsWithItsClip)
{
    Host::Director& strike = LoadTimeline("start: 0.5; duration: 0.01; eventData: 'audio/battle/Strike'");
    strike.PlayFromStart();
    EXPECT_LT(ListenFor(0.48), Silence) << "The clip has not started yet.";
    EXPECT_GT(ListenFor(0.2), Audible) << "A clip that is shorter than a frame also has its sound.";
}

TEST_F(TimelineSoundsTest, SoundMayEndWithItsClip)
{
    // This music would repeat without an end.
    Host::Director& music = LoadTimeline(
        "start: 0.5; duration: 1; eventData: 'audio/music/Calm'; isTrigger: false; stopWithTimeline: true");
    music.PlayFromStart();
    EXPECT_GT(ListenFor(1.3), Silence) << "The clip has started at 0.5 seconds. The music still fades in.";
    ListenFor(5); // The music fades out.
    EXPECT_LT(ListenFor(0.2), Silence);
}

TEST_F(TimelineSoundsTest, SkippedSoundsAreNotPlayed)
{
    // The outer timeline plays the inner timeline. If the outer timeline jumps, the inner timeline skips its sound.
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
    ListenFor(0.2);
    outer.SetTime(3);
    EXPECT_LT(ListenFor(0.3), Silence) << "The sound at 0.5 seconds was skipped.";

    outer.PlayFromStart();
    EXPECT_GT(ListenFor(1), Audible) << "Without a jump, the sound is played.";
}

TEST_F(TimelineSoundsTest, SoundStartsAgainWithItsTimeline)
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
        EXPECT_GT(ListenFor(0.5), Audible) << "at the start of the " << turn << " turn";
        EXPECT_LT(ListenFor(0.3), Silence) << "after the sound of the " << turn << " turn";
        ListenFor(0.2); // until the end of the turn
    }

    ListenFor(0.5); // until the middle of the third turn
    director.PlayFromStart();
    EXPECT_GT(ListenFor(0.2), Audible) << "The timeline started again in the middle of the clip.";
}

TEST_F(TimelineSoundsTest, RainIsAudibleUntilItStops)
{
    ArenaMoodWorldView& mood = Create<ArenaWorldView>(AssetReference("views/Arenas/ForestArena")).MoodWorldView();
    mood.SetBattleMood(/*rain=*/true);
    EXPECT_GT(ListenFor(2), Audible);
    mood.SetBattleMood(/*rain=*/false);
    ListenFor(5); // The sound fades out.
    EXPECT_LT(ListenFor(0.2), Silence);
}

TEST_F(TimelineSoundsTest, TheResultOfABattleIsAudible)
{
    for (const char* banner : {"views/Battles/VictoryBanner", "views/Battles/DefeatBanner", "views/Battles/DrawBanner"})
    {
        ListenFor(3); // until the sound of the previous banner has ended
        EXPECT_LT(ListenFor(0.2), Silence) << banner;
        Create<BattleOverBannerUiView>(AssetReference(banner)).ShieldTimelineDirector().PlayFromStart();
        EXPECT_GT(ListenFor(1), Audible) << banner;
    }
}

TEST_F(TimelineSoundsTest, AHitHasTheSoundOfItsAttacker)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    const auto hit = std::make_shared<ChampionDamageFxData>();
    hit->Target = &champion;
    const std::vector<FxComponent*> effects = champion.FxPlayer().GetFxComponent(*hit);
    ASSERT_EQ(effects.size(), 1);
    effects.front()->Play(hit);
    EXPECT_LT(ListenFor(0.5), Silence) << "Not every attacker has a sound.";

    hit->DamageAudioData = &loaders.Load<Audio::AudioEventData>(AssetReference("audio/battle/Hit"));
    effects.front()->Play(hit);
    EXPECT_GT(ListenFor(0.5), Audible);
}

TEST_F(TimelineSoundsTest, AnActiveArtifactIsAudible)
{
    Create<ArtifactActivationView>(AssetReference("views/Artifacts/ArtifactActivation"))
        .ShowArtifactActivated(loaders.Load<Config::ArtifactViewConfig>(AssetReference("artifactViews/Banner")),
            /*screenPos=*/{}, /*worldPosition=*/{});
    EXPECT_GT(ListenFor(0.5), Audible);
}

TEST_F(TimelineSoundsTest, HealingExplosionAndResurrectionAreAudible)
{
    auto& champion = Create<ChampionWorldView>(AssetReference("views/Characters/Striker"));
    champion.SetCharacter("EmpireKnight");
    EXPECT_GT(ListenTo<ChampionHealedFxData>(champion), Audible);
    EXPECT_GT(ListenTo<ChampionExplodedFxData>(champion), Audible);
    EXPECT_GT(ListenTo<ChampionResurrectFxData>(champion), Audible);
}

}
