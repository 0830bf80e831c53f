#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Screenshots/GameScreenshotTaker.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Takes pictures in English and one aspect ratio, unless the test changes `arguments`.
class ScreenshotTest : public testing::Test
{
protected:
    ScreenshotTest()
    {
        game.WaitForHome();
        arguments.Languages = {{"en"}};
        arguments.AspectRatios = {{9, 16}};
    }

    std::vector<std::string> Take(Task<> (Controllers::GameScreenshotTaker::*take)())
    {
        const auto taker =
            std::make_shared<Controllers::GameScreenshotTaker>(arguments, game.Machine(), game.Context());
        const Task<> done = (taker.get()->*take)();
        game.WaitUntil([&] { return done.IsComplete(); }, "the pictures");
        done.Result();
        return game.Files().List("Screenshots");
    }

    const MenusForDevelopers menus;
    PlayedGame game;
    Controllers::ScreenshotArguments arguments;
};

TEST_F(ScreenshotTest, TakesEachDungeonPopupInEachLanguage)
{
    arguments.Languages = {{"en"}, {"de"}};
    const auto files = Take(&Controllers::GameScreenshotTaker::TakeDungeonPopups);
    const auto& islands = game.Context().Application.Catalogs.DungeonIslandsCatalog->entries;
    ASSERT_EQ(files.size(), 2 * islands.size()) << "Each island has its own popup.";
    EXPECT_EQ(std::ranges::count(files, "DungeonBattlePopup" + islands[0]->id + "-de-9.16.png"), 1);

    // In the end, the game is as before.
    EXPECT_EQ(Localizer::Instance().Language(), "en");
    EXPECT_EQ(game.Machine().CurrentState()->Id(), "HomeState");
}

TEST_F(ScreenshotTest, TakesTheCurrentScreenFromTheMenuAndWithAKey)
{
    const size_t aspectRatios = Controllers::ScreenshotArguments().AspectRatios.size();
    const auto waitForPictures = [&](size_t number)
    { game.WaitUntil([&] { return game.Files().List("Screenshots").size() == number; }, "the pictures"); };

    game.Tap("DBG");
    game.WaitFor<Views::DeveloperMenuStateUiView>();
    PressInMenu("ScreenshotTakerMenu", "TakeForAllAspectRatios");
    waitForPictures(aspectRatios);
    EXPECT_EQ(game.Machine().CurrentState()->Id(), "HomeState") << "The menu closes, because it must not be visible.";

    game.test.ReleaseKey(Qt::Key_C); // takes one more picture
    waitForPictures(aspectRatios + 1);
}

TEST_F(ScreenshotTest, PicturesOfEventsDoNotChangeTheEvents)
{
    const Ref<Data::EventsData> events = game.Player().Events;
    const std::string content = WriteJson(events, {.memberNames = true});
    const size_t screens = Take(&Controllers::GameScreenshotTaker::TakeEvents).size();
    EXPECT_EQ(screens, 4u) << "one for each state of an event";
    const size_t popups = Take(&Controllers::GameScreenshotTaker::TakeEventPopups).size() - screens;
    EXPECT_GT(popups, 3u) << "one for each state except Upcoming, and more for the modifiers of tournaments";

    EXPECT_EQ(game.Player().Events, events);
    EXPECT_EQ(WriteJson(events, {.memberNames = true}), content);
    EXPECT_FALSE(game.Player().IsTemporary) << "The player is saved again.";
}

TEST_F(ScreenshotTest, PicturesOfRewardsNeedATournament)
{
    game.Player().Army->Artifacts.Add(New<Data::ArtifactData>());
    EXPECT_THROW(Take(&Controllers::GameScreenshotTaker::TakeBattleRewards), NotSupportedException);
    EXPECT_EQ(game.Player().Army->Artifacts.size(), 1u)
        << "The army loses its artifacts for the pictures, but not if there are no pictures.";
}

TEST_F(ScreenshotTest, LoadingAnotherPlayerStopsThePictures)
{
    const auto taker = std::make_shared<Controllers::GameScreenshotTaker>(arguments, game.Machine(), game.Context());
    const Task<> done = taker->TakeChampions();
    game.WaitUntil([&] { return !game.Files().List("Screenshots").empty(); }, "a picture");

    // The pictures change their player. They must not change the next player.
    Logic::UserContext& user = game.Context().User;
    user.SetCurrentPlayer(Clone(user.CurrentPlayer()));
    game.WaitUntil([&] { return done.IsComplete(); }, "the end of the pictures");
    EXPECT_THROW(done.Result(), InvalidOperationException);
}

TEST_F(ScreenshotTest, TakesTooltipsAndRewardsInATournament)
{
    game.StartTournament();
    const size_t tooltips = Take(&Controllers::GameScreenshotTaker::TakeFormationTooltips).size();
    EXPECT_EQ(tooltips, 1u);

    game.Player().Army->Artifacts.Add(New<Data::ArtifactData>()); // The army loses this artifact for the pictures.
    const size_t rewards = Take(&Controllers::GameScreenshotTaker::TakeBattleRewards).size() - tooltips;
    EXPECT_GT(rewards, 0u);
    EXPECT_EQ(game.Player().Army->Artifacts.size(), 1u) << "The player gets the artifact back.";
    EXPECT_FALSE(game.Player().IsTemporary) << "The player is saved again.";
}

}

}
