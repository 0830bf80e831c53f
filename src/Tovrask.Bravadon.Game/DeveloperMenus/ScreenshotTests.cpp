#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonIslandsCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Screenshots/GameScreenshotTaker.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Takes pictures in two languages and one aspect ratio.
class ScreenshotTest : public testing::Test
{
protected:
    ScreenshotTest()
    {
        game.WaitForHome();
        arguments.Languages = {{"en"}, {"de"}};
        arguments.AspectRatios = {{9, 16}};
    }
    ~ScreenshotTest() override { Views::LazyAssetComponent::Enabled = false; }

    std::vector<std::string> Take(Task<> (Controllers::GameScreenshotTaker::*take)())
    {
        const auto taker =
            std::make_shared<Controllers::GameScreenshotTaker>(arguments, game.Machine(), game.Context());
        const Task<> done = (taker.get()->*take)();
        game.WaitUntil([&] { return done.IsComplete(); }, "the pictures");
        done.Result();
        return game.Files().List("Screenshots");
    }

    const bool isForDevelopers = Views::LazyAssetComponent::Enabled = true;
    PlayedGame game;
    Controllers::ScreenshotArguments arguments;
};

TEST_F(ScreenshotTest, EachScreenIsTakenInEachLanguageAndShape)
{
    const auto files = Take(&Controllers::GameScreenshotTaker::TakeDungeonPopups);
    const auto& islands = game.Context().Application.Catalogs.DungeonIslandsCatalog->entries;
    ASSERT_EQ(files.size(), 2 * islands.size());
    EXPECT_EQ(std::ranges::count(files, "DungeonBattlePopup" + islands[0]->id + "-de-9.16.png"), 1);
    EXPECT_EQ(Localizer::Instance().Language(), "en");
    EXPECT_EQ(game.Machine().CurrentState()->Id(), "HomeState");
}

TEST_F(ScreenshotTest, TheScreenBelowTheMenuIsTakenAndSoIsAnyScreenWithAKey)
{
    const auto count = [&] { return game.Files().List("Screenshots").size(); };
    const auto waitFor = [&](size_t pictures) { game.WaitUntil([&] { return count() == pictures; }, "a picture"); };
    game.Tap("DBG");
    game.WaitFor<Views::DeveloperMenuStateUiView>();
    PressInMenu("ScreenshotTakerMenu", "TakeForAllAspectRatios");
    waitFor(9);
    EXPECT_EQ(game.Machine().CurrentState()->Id(), "HomeState");

    game.test.ReleaseKey(Qt::Key_C);
    waitFor(10);
}

TEST_F(ScreenshotTest, EventsStayAsTheyAre)
{
    arguments.Languages.resize(1);
    const Ref<Data::EventsData> events = game.Player().Events;
    EXPECT_EQ(Take(&Controllers::GameScreenshotTaker::TakeEvents).size(), 4u) << "one for each state";
    EXPECT_GT(Take(&Controllers::GameScreenshotTaker::TakeEventPopups).size(), 4u + 3);
    EXPECT_EQ(game.Player().Events, events);
    EXPECT_FALSE(game.Player().IsTemporary);
}

TEST_F(ScreenshotTest, ArtifactsAreGivenBackWhateverHappens)
{
    const auto add = [&] { game.Context().User.CurrentPlayer()->Army->Artifacts.Add(New<Data::ArtifactData>()); };
    const auto count = [&] { return game.Player().Army->Artifacts.size(); };
    add();
    EXPECT_THROW(Take(&Controllers::GameScreenshotTaker::TakeBattleRewards), NotSupportedException)
        << "The home screen does not support this picture.";
    EXPECT_EQ(count(), 1u);
}

TEST_F(ScreenshotTest, PicturesOfCharactersEndWithTheirPlayer)
{
    const auto taker = std::make_shared<Controllers::GameScreenshotTaker>(arguments, game.Machine(), game.Context());
    const Task<> done = taker->TakeChampions();
    game.WaitUntil([&] { return !game.Files().List("Screenshots").empty(); }, "a picture");
    Logic::UserContext& user = game.Context().User;
    user.SetCurrentPlayer(Clone(user.CurrentPlayer()));
    game.WaitUntil([&] { return done.IsComplete(); }, "the end of the pictures");
    EXPECT_THROW(done.Result(), InvalidOperationException);
}

TEST_F(ScreenshotTest, TheBoardHasPicturesOfItsOwn)
{
    arguments.Languages.resize(1);
    game.StartTournament();
    const size_t tooltips = Take(&Controllers::GameScreenshotTaker::TakeFormationTooltips).size();
    EXPECT_EQ(tooltips, 1u);
    game.Context().User.CurrentPlayer()->Army->Artifacts.Add(New<Data::ArtifactData>());
    EXPECT_GT(Take(&Controllers::GameScreenshotTaker::TakeBattleRewards).size(), tooltips);
    EXPECT_EQ(game.Player().Army->Artifacts.size(), 1u);
    EXPECT_FALSE(game.Player().IsTemporary);
}

}

}
