#include "Base/Random.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuFactory.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperMenuStateUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Tests in which a developer records a session and plays it again.
class SessionRecorderTest : public testing::Test, public ScreenStack::IStateStackDelegate
{
protected:
    SessionRecorderTest()
    {
        game.WaitForHome();
        watch = game.Machine().StackDelegates.Subscribe(this);
    }

    void OnCurrentStateDidChange(const ScreenStack::StateStack&, ScreenStack::IStateBase* state) override
    {
        if (state)
            screens.push_back(state->Id());
    }

    void Press(const std::string& row)
    {
        game.Tap("DBG");
        game.WaitFor<Views::DeveloperMenuStateUiView>();
        screens.clear();
        Random::SetSeed(7); // The replay must draw the same offers and opponents as the recording.
        PressInMenu("SessionRecorderMenu", row);
    }

    // Records how the player starts a tournament and a battle. Returns the screens that have opened.
    std::vector<std::string> Record()
    {
        Press("StartSessionRecord");
        game.WaitForHome();
        game.WaitUntilAtRest(); // A replayed tap may come one frame late. It would miss a button that is still moving.
        game.StartTournament();
        game.WaitUntilAtRest();
        game.StartBattle();
        const std::vector<std::string> recordedScreens = screens;
        game.Tap("STOP");
        return recordedScreens;
    }

    std::string OnlySession() const
    {
        for (const auto& [path, content] : game.Files().files)
        {
            if (path.ends_with("_Session.json"))
                return path.substr(path.find('/') + 1, path.rfind('_') - path.find('/') - 1);
        }
        throw InvalidOperationException("No session was stored.");
    }

    const MenusForDevelopers menus;
    PlayedGame game;
    std::vector<std::string> screens; // all screens that have opened since the last call of Press
    Subscription watch;
};

TEST_F(SessionRecorderTest, AReplayOpensTheSameScreens)
{
    const std::vector<std::string> recordedScreens = Record();
    ASSERT_EQ(recordedScreens.back(), "BattleState");
    const std::string session = OnlySession();
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();

    Press(session); // In the menu, each session has a row that replays it.
    auto& result = game.WaitFor<Views::MessageBoxStateUiView>();
    const auto* message = result.property("messageText").value<Host::TextComponent*>();
    EXPECT_EQ(Need(message).Text(), "Passed with success!");
    screens.pop_back(); // the message with the result
    EXPECT_EQ(screens, recordedScreens);
}

TEST_F(SessionRecorderTest, ADamagedSessionDoesNotReplaceThePlayer)
{
    Record();
    const std::string session = OnlySession();
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();

    Logic::PlayerRepository& players = game.Context().Application.Players;
    const auto savedPlayer = players.GetLiteral();
    const Data::PlayerUserData* const player = &game.Player();
    for (const char* kind : {"_Session.json", "_BqEvents.json", "_UserState.json"}) // the files of a session
    {
        std::string& file = game.Files().files.at("SessionReplay/" + session + kind);
        const std::string whole = file;
        file.resize(whole.size() / 2);
        EXPECT_THROW(Press(session), FormatException) << kind; // tries to replay the session
        EXPECT_TRUE(players.GetLiteral() == savedPlayer) << kind;
        EXPECT_EQ(&game.Player(), player) << kind;

        file = whole;
        game.PressBack();
        game.Pass(0.5); // A button accepts at most three clicks a second.
    }
}

TEST_F(SessionRecorderTest, ARecordingCanBeStoppedBeforeItBegins)
{
    Press("StartSessionRecord");
    const std::function<void()> stop = std::exchange(Controllers::RecordedSession::Stop, nullptr);
    stop(); // as a tap on "STOP" does
    game.WaitForHome();
    EXPECT_THROW(OnlySession(), InvalidOperationException) << "The recording must leave no session.";
}

}

}
