#include "Tovrask.Bravadon.Controllers/Leagues/LeaguesScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedMusic.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Views/Onboarding/IntroCinematicStateUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using MusicTest = RewardsTest;

TEST(Music, PlaysFromTheFirstScreen)
{
    PlayedGame game({}, {.playsPrologue = true});
    auto& cinematic = game.WaitFor<Views::IntroCinematicStateUiView>();
    const Controllers::MusicController& music = game.Context().MusicController;
    EXPECT_TRUE(music.IsPlaying());

    game.Tap(cinematic, "skipButton");
    game.WaitUntilGone<Views::IntroCinematicStateUiView>();
    EXPECT_TRUE(music.IsPlaying());
}

TEST_F(MusicTest, DelayedMusicStartsUnlessItWasStopped)
{
    constexpr float Delay = 0.2f;

    using enum Controllers::MusicPlayMode;
    Controllers::MusicController& music = Context().MusicController;
    const std::tuple<const char*, std::function<void()>, bool> cases[] = {
        {"nothing happens during the delay", [] {}, true},
        {"stopped", [&] { music.Stop(); }, false},
        {"replaced by silence", [&] { music.Play({}, Override); }, false},
    };
    for (const auto& [name, actDuringDelay, starts] : cases)
    {
        music.Play(AssetReference("audio/music/Battle"), Override, Delay);
        EXPECT_FALSE(music.IsPlaying()) << name;
        actDuringDelay();
        Pass(2 * Delay);
        EXPECT_EQ(music.IsPlaying(), starts) << name;
    }
}

class TournamentMusicTest : public PlayedTournamentTest
{
protected:
    void ExpectMusic(const char* music, const char* place)
    {
        game->Pass(1);
        EXPECT_TRUE(WasPlaying(Context().MusicController, music)) << place;
    }

    // Expects that the music of the board is playing. Only the battles of a tournament have other music.
    void ExpectOwnMusic(const char* place) { ExpectMusic("audio/music/Board", place); }

    void LookIntoShop()
    {
        const std::string screen = Screen();
        game->Push([](Controllers::Context& context) { return NewShopChestState(context, {.IsPopup = true}); });
        game->WaitForScreen("ShopChestState");
        game->PressBack();
        game->WaitForScreen(screen);
    }

    void LookAtLeaguesMap()
    {
        const std::string screen = Screen();
        game->Present([](Controllers::Context& context) { return NewLeaguesMapState(context); });
        game->WaitForScreen("LeaguesMapState");
        game->Pass(1);
        Context().NavigationController->OpenHomeStateOrTournament();
        game->WaitForScreen(screen);
    }
};

TEST_F(TournamentMusicTest, FitsTheScreenAlsoAfterARestart)
{
    Start(NewParameters("classic"));
    LookIntoShop();
    ExpectOwnMusic("the board");

    GoOnUntil("BattleState");
    ExpectMusic("audio/music/Battle", "the battle");

    GoOnUntil("BattleOverState");
    game->Pass(4); // The sound of the result is played before the music.
    ExpectOwnMusic("the result of the battle");

    GoOnUntil("TournamentLeaderboardState");
    LookAtLeaguesMap();
    ExpectOwnMusic("the standings after a look at the map");
    Kill();
    game->WaitForScreen("TournamentLeaderboardState");
    ExpectOwnMusic("the standings after a restart");

    GoOnUntil("BattleRewardState");
    LookIntoShop();
    ExpectOwnMusic("the choice of a reward");

    GoOnUntil("TournamentState");
    MakeNextBattleTheLast();
    GoOnUntil("TournamentRewardState");
    Kill();
    game->WaitForScreen("TournamentRewardState");
    ExpectOwnMusic("the result after a restart");
    GoOnUntil("HomeState");
    ExpectMusic("audio/music/Home", "home");
}

}

}
