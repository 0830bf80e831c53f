/*
 * Runs the wanderer against a played game and tries its parts on small scenes. The tests of whole
 * runs disturb the game through Game(), let the wanderer take a step, and then search Failures()
 * for the expected report. The other tests load a few items with Show and pass the stage to
 * FindMoves or the root object to an Inspector, or teach an Experience by hand. The order matters
 * in the whole runs: a disturbance is noticed only by a later step, and a restart replaces the
 * object behind Game().
 */
#include "Tools.Wanderer/Wanderer.h"

#include "Host.Qt/Testing/TestStage.h"
#include "Tools.Wanderer/Moves.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <gtest/gtest.h>

namespace Wandering
{

namespace
{

// Wraps the items in a root of 720 x 1280 and returns that root, so a caller has to search it for
// its own items. The closing brace follows the items directly: if they ended in a line comment
// without a line break, the brace would become part of that comment and the QML would not load.
Host::SceneObject& Show(Host::Testing::TestStage& test, const std::string& items)
{
    const std::string text =
        "import QtQuick\nimport Host.Qt\nimport Tovrask.Bravadon.Views\n"
        "SceneObject { width: 720; height: 1280\n" +
        items + "}";
    return test.Load<Host::SceneObject>(text.c_str());
}

// A part of the text is enough, so the tests do not depend on the full wording of a failure.
bool HasFailed(const Wanderer& wanderer, std::string_view part)
{
    return std::ranges::any_of(wanderer.Failures(), [&](const auto& text) { return text.find(part) != text.npos; });
}

// The wait alone is not enough: the wanderer compares the loaded player with the noted progress
// during its own steps, so one step has to follow.
void GoHome(Wanderer& wanderer)
{
    wanderer.Game().WaitForHome();
    wanderer.Walk(1);
}

// Offers a copy of the current player in which each currency has 100 less earned, and accepts it
// at once. The credit has to be lowered before the offer, so that the backup already carries the
// smaller amounts.
void RestoreBackupWithLessProgress(Tovrask::Bravadon::Game::PlayedGame& game)
{
    const auto& context = game.Context();
    const auto backup = Base::Clone(context.User.CurrentPlayer());
    for (const auto& [id, currency] : backup->Currencies)
        currency->AddCumulativeCredit(-100);
    context.UserStateHandler.OfferRestoredPlayer(backup);
    context.UserStateHandler.AcceptRestoredUserData();
}

// The wanderer plays the game by itself and looks for failures.
TEST(Wanderer, SameSeedGivesTheSameSteps)
{
    // Each call builds its own wanderer from the same seed. The lambda returns a copy of the
    // steps, which therefore outlives the wanderer.
    const auto walk = []
    {
        Wanderer wanderer({.seed = 5});
        wanderer.Walk(/*steps=*/60);
        return wanderer.LastSteps();
    };
    const auto steps = walk();
    // Two empty lists would be equal as well, so the comparison proves something only if steps
    // were taken.
    EXPECT_FALSE(steps.empty());
    EXPECT_EQ(walk(), steps);
}

TEST(Wanderer, ReportsErrorsDebtsAndLockedScreens)
{
    // Without trouble of the wanderer's own making, the disturbances come from this test.
    Wanderer wanderer({.makesTrouble = false});
    while (!wanderer.Game().Scene().HasStarted())
        wanderer.Walk(/*steps=*/1);

    Base::Report(std::make_exception_ptr(Base::IoException("no paper")));
    for (const auto& [id, currency] : wanderer.Game().Player().Currencies)
        currency->SetBalance(-1000);
    wanderer.Walk(1);
    EXPECT_TRUE(HasFailed(wanderer, "no paper"));
    EXPECT_TRUE(HasFailed(wanderer, "below zero"));

    // The lock is held by this variable until the test ends, so touch is still locked during the
    // next step.
    const auto lock = wanderer.Game().Machine().TouchLocker.Lock();
    wanderer.Walk(1);
    EXPECT_TRUE(HasFailed(wanderer, "touch stays locked"));
}

// After each start of the game, the wanderer checks that no progress is lost.
TEST(Wanderer, RestartsAClosedGameAndReportsLostProgress)
{
    Wanderer wanderer({.makesTrouble = false});
    wanderer.Game().WaitForHome();
    // The disk is full, so the game cannot save what the player earns now. The wanderer accepts such a loss only if it
    // has filled the disk itself.
    wanderer.Game().Files().isFull = true;
    // The disk has to be full before this credit, or the game could still save it. The restarted
    // game then loads a player with 1000 less in each currency than the wanderer has noted.
    for (const auto& [id, currency] : wanderer.Game().Player().Currencies)
        currency->AddCumulativeCredit(1000);

    // This only asks the game to quit. The next step of the wanderer notices the wish and starts
    // the game again.
    Tovrask::Nimbrel::AppPlugin::ApplicationQuit();
    wanderer.Walk(1);
    EXPECT_FALSE(wanderer.Game().WantsToQuit()) << "This is a new run of the game.";

    wanderer.Game().WaitForHome();
    wanderer.Walk(1);
    EXPECT_TRUE(HasFailed(wanderer, "The save was not loaded: the earned amount"));
}

TEST(Wanderer, AcceptsLessProgressAfterRestoringABackup)
{
    Wanderer wanderer({.makesTrouble = false});
    GoHome(wanderer);
    Tovrask::Nimbrel::AppPlugin::ApplicationQuit(); // The wanderer notes the progress and starts the game again.
    GoHome(wanderer);

    // Game() is called anew here, because the restart has replaced the game that was there at the
    // beginning.
    RestoreBackupWithLessProgress(wanderer.Game());
    // This step lets the wanderer meet the restored player before the game gets stuck. If a
    // currency stood at 500 when the game was closed, the player now has 400, and 400 has to
    // become the amount that the next start is measured by.
    wanderer.Walk(/*steps=*/1);

    // The wanderer kills a game that is stuck, and starts this game again. The wanderer saves the earned amounts only
    // when it closes a game. If the amounts from before the backup were still saved, the wanderer would now report a
    // loss.
    const auto lock = wanderer.Game().Machine().TouchLocker.Lock();
    wanderer.Walk(/*steps=*/1);
    GoHome(wanderer);
    EXPECT_TRUE(HasFailed(wanderer, "touch stays locked"));
    EXPECT_EQ(wanderer.Failures().size(), 1u) << "The lower progress is no failure.";
}

TEST(Wanderer, FindsVisibleFaultsOfAScreen)
{
    struct Case
    {
        const char* name;
        const char* items; // of the screen, in QML
        const char* fault; // a part of the description; null if the items have no fault
    };
    // The cases without a fault come close to one and guard against false reports. The numbers
    // refer to the root of 720 x 1280: a text at x 680 has only 40 left, and letters of 24 scaled
    // by 0.6 appear at 14.4. The button at y 1300 begins 20 below the window and nothing can move
    // it. The one at y 1800 lies on a page of 2000, which scrolls by up to 2000 - 1280 = 720 and
    // so brings it up to 1080.
    const Case cases[] = {
        {"a key", R"(LocalizedText { key: "shop.nothing" })", "has no text"},
        {"a placeholder", R"(TextComponent { text: "At most {0}" })", "placeholder"},
        {"a text in a small box", R"(TextComponent { width: 40; text: "Far too long" })", "cut off"},
        {"a text over the edge", R"(TextComponent { x: 680; text: "Far too long" })", "cut off"},
        {"small letters", R"(TextComponent { font.pixelSize: 24; scale: 0.6; text: "Hardly read" })", "too small"},
        {"a text on another text", R"(TextComponent { text: "Behind" } TextComponent { x: 40; text: "In front" })",
            "overlap"},
        {"a text on a panel that hides another text",
            R"(TextComponent { text: "Behind" }
                Rectangle { width: 200; height: 60; TextComponent { text: "In front" } })",
            nullptr},
        {"tilted texts, one below the other",
            R"(Column { x: 90; y: 90; rotation: 20
                TextComponent { text: "First line" } TextComponent { text: "Second line" } })",
            nullptr},
        {"texts that rise from figures",
            R"(PoolableTimelineComponent { visible: true; playableDirector: rise; Director { id: rise }
                TextComponent { text: "Heal" } TextComponent { x: 40; text: "Critical" } })",
            nullptr},
        {"a button below the window", "ButtonComponent { y: 1300; width: 90; height: 90 }", "cannot be scrolled"},
        {"a button that scrolling brings",
            R"(ScrollArea { anchors.fill: parent; orientation: Qt.Vertical; content: page
                Item { id: page; width: 720; height: 2000; ButtonComponent { y: 1800; width: 90; height: 90 } } })",
            nullptr},
    };
    Tovrask::Bravadon::Game::PlayedGame game;
    // The first case uses this missing key on purpose, so a report about it must not spoil the
    // test.
    game.AllowReports("shop.nothing");
    for (const auto& [name, items, fault] : cases)
    {
        // An inspector remembers what it saw in the call before, so each case needs a new one. The
        // first call finds nothing yet; the second sees the same screen unchanged and names the
        // fault.
        Inspector inspector;
        Host::SceneObject& screen = Show(game.test, items);
        EXPECT_TRUE(inspector.FindFaults(screen).empty()) << name << ": The item may still move.";
        const std::vector<std::string> faults = inspector.FindFaults(screen);
        // Exactly one fault is expected, so a fault that is also reported under a second
        // description fails the test. The check has to stop the test, because faults[0] is read
        // next.
        ASSERT_EQ(faults.size(), fault ? 1u : 0u) << name;
        if (fault)
            EXPECT_NE(faults[0].find(fault), std::string::npos) << faults[0];
    }
}

TEST(Wanderer, TapsNoCoveredItems)
{
    Host::Testing::TestStage test;
    // The cover comes last and so lies on top. The centre of coveredAtEdge is at 675 + 45 = 720,
    // which is 0.001 beyond the right edge of the cover; an exact comparison would take that item
    // for uncovered.
    Show(test, R"(
        PointerArea { id: covered; width: 90; height: 90 }
        PointerArea { id: coveredAtEdge; x: 675; width: 90; height: 90 } // Its centre is at the edge of the window.
        PointerArea { id: cover; width: 719.999; height: 1280 } // covers the window, except for a rounding error
        )");
    Chance chance(1);
    std::vector<std::string> names;
    for (const Move& move : FindMoves(test, chance))
        names.push_back(move.name);
    EXPECT_EQ(names, (std::vector<std::string>{"press back", "tap cover", "wait"}))
        << "The wanderer can always go back and wait.";
}

TEST(Wanderer, TypesIntoFields)
{
    Host::Testing::TestStage test;
    // The field has two names: the move is named after the id, while findChild below searches for
    // the objectName.
    const auto& screen = Show(test, R"(
        Item { width: 300; height: 60
            TextInput { id: name; objectName: "field"; anchors.fill: parent; text: "before" } })");
    Chance chance(1);
    const std::vector<Move> moves = FindMoves(test, chance);
    const auto typing = std::ranges::find(moves, "type into name", &Move::name);
    ASSERT_NE(typing, moves.end());
    // A way of making a move gets a function that lets time pass. Typing is checked without a
    // running game, so this one returns at once.
    const auto doNotWait = [](double) {};
    typing->ways[0](doNotWait);
    EXPECT_NE(screen.findChild<QObject*>("field")->property("text"), "before");
}

// If all islands of a dungeon looked the same to the wanderer, it would mostly tap islands that are still closed.
TEST(Wanderer, MarkedItemIsAMoveOfItsOwn)
{
    Host::Testing::TestStage test;
    // The items are 90 wide and begin at 0, 100 and 200, so none covers another. The marker is
    // visible only in the middle one.
    Show(test, R"(
        Repeater {
            model: 3
            Item {
                x: 100 * index; width: 90; height: 90
                PointerArea { id: area; width: 90; height: 90 }
                Item { id: marker; visible: index == 1 } // Only one of the three items shows this.
            }
        })");
    Chance chance(1);
    std::map<std::string, Move> moves;
    for (const Move& move : FindMoves(test, chance))
        moves[move.name] = move;
    // The two items without the marker share one move with two ways. If a name were missing, the
    // map would supply an empty move and the count would fail.
    EXPECT_EQ(moves["tap area"].ways.size(), 2u);
    EXPECT_EQ(moves["tap area +marker"].ways.size(), 1u);
    EXPECT_GT(moves["tap area +marker"].appeal, moves["tap area"].appeal)
        << "An item that differs from all similar items is promising.";
}

TEST(Wanderer, AimIsMoreImportantThanGain)
{
    Experience experience;
    experience.Learn("home", "to the harbour", "harbour", /*gain=*/0);
    experience.Learn("harbour", "back", "home", /*gain=*/0);
    experience.Learn("home", "fight", "home", /*gain=*/30);
    const std::vector<Offer> offers = {{"to the harbour"}, {"fight"}};
    // The weights come in the order of the offers, so index 1 is the fight. The lambda refers to
    // the experience itself, so the second call takes the new aim into account.
    const auto prefersFight = [&]
    {
        const std::vector<double> weights = experience.Weigh("home", offers, Mood::Ambitious);
        return weights[1] > weights[0];
    };
    EXPECT_TRUE(prefersFight());
    // The harbour has brought no gain and the fight 30, so only the learnt way from home to the
    // harbour can turn the choice.
    experience.HeadFor("harbour");
    EXPECT_FALSE(prefersFight());
}

}

}
