#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Views/Onboarding/IntroCinematicStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHeroSelectionStateUiView.h"

namespace Tovrask::Bravadon::Game
{

using MusicTest = RewardsTest;

TEST(Music, ANewPlayerHearsItFromTheFirstScreenOn)
{
    PlayedGame game({}, {.playsPrologue = true});
    auto& cinematic = game.WaitFor<Views::IntroCinematicStateUiView>();
    const Controllers::MusicController& music = game.Context().MusicController;
    EXPECT_TRUE(music.IsPlaying());

    game.Tap(cinematic, "skipButton");
    game.WaitUntilGone<Views::IntroCinematicStateUiView>();
    EXPECT_TRUE(music.IsPlaying());
}

TEST_F(MusicTest, APieceThatWaitsDoesNotBreakALaterSilence)
{
    using enum Controllers::MusicPlayMode;
    Controllers::MusicController& music = Context().MusicController;
    const std::tuple<const char*, std::function<void()>, bool> cases[] = {
        {"left alone", [] {}, true},
        {"stopped", [&] { music.Stop(); }, false},
        {"silence is asked for", [&] { music.Play({}, Override); }, false},
    };
    for (const auto& [name, meanwhile, begins] : cases)
    {
        music.Play(AssetReference("audio/music/Battle"), Override, 0.2f);
        EXPECT_FALSE(music.IsPlaying()) << name;
        meanwhile();
        Pass(0.4);
        EXPECT_EQ(music.IsPlaying(), begins) << name;
    }
}

}
