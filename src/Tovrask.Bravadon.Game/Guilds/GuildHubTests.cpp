#include "LocalServer/Testing/DirectHttp.h"
#include "Tovrask.Bravadon.Controllers/Guilds/AutoOpenHelper.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildInfoViews.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileHeaderUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Views;

TEST_F(GuildScreensTest, GuildsUnlockWithPrestigeAndStayUnlocked)
{
    constexpr int PrestigeForGuilds = 800;

    const auto losePrestige = [this]
    { Context().Application.Banker.TakeAllCurrency(Currencies().prestigePointsEntry->id); };
    losePrestige();
    EventCollector events;
    OpenTab();
    game.WaitFor<LockedGuildStateUiView>();
    EXPECT_EQ(events.TakeOutline({"screen"}),
        (std::vector<std::string>{"screen/screen-enter p1=HomeStateController p2=LockedGuildStateController"}));

    Give(Currencies().prestigePointsEntry, PrestigeForGuilds);
    game.Push(Controllers::NewGuildUnlockPresentationState);
    game.WaitFor<GuildUnlockPresentationStateUiView>();
    game.Tap("Let's go!");
    game.WaitFor<NoGuildHubStateUiView>();

    losePrestige();
    EXPECT_FALSE(Controllers::GuildHubStateHandler::IsGuildLocked(Context()));
}

TEST_F(GuildScreensTest, AnIdleGuildMemberSendsOnlyPings)
{
    const LocalServer::Testing::DirectHttp& http = game.Http();
    const auto countRequests = [&]
    {
        return http.CountRequests("") - http.CountRequests("/configuration") -
               http.CountRequests("/analytics"); // Both are requested each minute, with or without a guild.
    };
    const auto expectOnlyPings = [&](const char* screen)
    {
        Pass(15); // The screen may have sent requests when it opened.
        const int requests = countRequests();
        const int sockets = http.socketsOpened;
        const int frames = http.framesSent;
        Pass(60);
        EXPECT_EQ(countRequests(), requests) << screen;
        EXPECT_EQ(http.socketsOpened, sockets) << screen;
        EXPECT_NEAR(http.framesSent - frames, 6.5, 0.5) << screen << ": there is a ping every ten seconds.";
    };
    EnterGuild();
    expectOnlyPings("the guild's hub");
    game.Present(Controllers::NewHomeState);
    expectOnlyPings("the home screen");
}

TEST_F(GuildScreensTest, LeavingTheGuildLeadsHome)
{
    GuildHubStateUiView& hub = EnterGuild();
    game.Tap(hub, "guildInfoButton");
    EXPECT_EQ(
        game.WaitFor<GuildLobbyStateUiView>().Members().GetNumberOfCells(), std::ssize(Guilds().GetGuild()->Members));

    game.Tap("Leave");
    const auto& question = game.WaitFor<GuildLeavePopupStateUiView>();
    game.test.Tap(*question.property("leaveGuildButton").value<QQuickItem*>());
    Pass(1);
    ASSERT_TRUE(Guilds().GetGuild()) << "The player left the guild before the question could be read.";

    game.Tap(question, "leaveGuildButton");
    game.WaitUntil([this] { return Machine().RootState()->Id() == "HomeState"; }, "home");
    EXPECT_FALSE(Guilds().GetGuild());
    EXPECT_FALSE(Guilds().HasUserBeenKicked()) << "The game would show a message about a kick.";
}

TEST_F(GuildScreensTest, TheGuildButtonOnAProfileLeadsBack)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    RowList& members = game.WaitFor<GuildLobbyStateUiView>().Members();
    game.Tap(members.VisibleCells<GuildMemberCellUiView>().front()->User(), "viewUserButton");
    game.Tap(game.WaitFor<PlayerProfileHeaderUiView>(), "guildButton");
    game.WaitUntilGone<PlayerProfileHeaderUiView>();
    EXPECT_EQ(Machine().Stack().GetDescription(), "GuildHubState -> GuildLobbyState")
        << "Otherwise, the screens would pile up.";
}

TEST_F(GuildScreensTest, MissingFortressDataIsFetchedAfterItsUpdate)
{
    EnterGuild();
    Pass(1);
    Logic::GuildsFortressHandler& fortress = Social().GuildsFortress;
    const auto entry = Controllers::AutoOpenHelper::SyncFortressInfo("1", Context(), Machine());
    EXPECT_TRUE(entry->ShouldShow(nullptr, *Machine().CurrentState())) << "The game has no data about the fortress.";

    fortress.FortressInfoUpdated.Raise();
    game.WaitUntil([&] { return fortress.FortressCachedInfo != nullptr; }, "the fortress");
    Pass(2);
    EXPECT_EQ(Machine().CurrentState()->Id(), "GuildHubState") << "The loading screen has closed.";
    EXPECT_FALSE(entry->ShouldShow(nullptr, *Machine().CurrentState()));
}

TEST_F(GuildScreensTest, LosingTheGuildShowsOneMessage)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    game.WaitFor<GuildLobbyStateUiView>();

    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().CurrentState()->Id() == "MessageBoxState"; }, "the message");
    game.PressBack();
    Pass(1);
    EXPECT_EQ(Machine().CurrentState()->Id(), "NoGuildHubState") << "The message must not appear again.";
}

}

}
