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

TEST_F(GuildScreensTest, TheTabIsLockedUntilItHasBeenOpenOnce)
{
    Context().Application.Banker.TakeAllCurrency(Currencies().prestigePointsEntry->id);
    EventCollector events;
    OpenTab();
    game.WaitFor<LockedGuildStateUiView>();
    EXPECT_EQ(events.TakeOutline({"screen"}),
        (std::vector<std::string>{"screen/screen-enter p1=HomeStateController p2=LockedGuildStateController"}));

    Give(Currencies().prestigePointsEntry, 800);
    game.Push(Controllers::NewGuildUnlockPresentationState);
    game.WaitFor<GuildUnlockPresentationStateUiView>();
    game.Tap("Let's go!");
    game.WaitFor<NoGuildHubStateUiView>();

    Context().Application.Banker.TakeAllCurrency(Currencies().prestigePointsEntry->id);
    EXPECT_FALSE(Controllers::GuildHubStateHandler::IsGuildLocked(Context()));
}

TEST_F(GuildScreensTest, WhoDoesNothingInAGuildSendsOnlyPings)
{
    const LocalServer::Testing::DirectHttp& http = game.Http();
    const auto countRequests = [&]
    {
        return http.CountRequests("") - http.CountRequests("/configuration") -
               http.CountRequests("/analytics"); // Both are requested each minute, with or without a guild.
    };
    EnterGuild();
    for (const bool isHome : {false, true})
    {
        if (isHome)
            game.Present(Controllers::NewHomeState);
        Pass(15);
        const int requests = countRequests();
        const int sockets = http.socketsOpened;
        const int frames = http.framesSent;
        Pass(60);
        EXPECT_EQ(countRequests(), requests) << isHome;
        EXPECT_EQ(http.socketsOpened, sockets) << isHome;
        EXPECT_NEAR(http.framesSent - frames, 6.5, 0.5) << isHome;
    }
}

TEST_F(GuildScreensTest, WhoLeavesGoesHomeAndIsNotToldOfAKick)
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
    EXPECT_FALSE(Guilds().HasUserBeenKicked());
}

TEST_F(GuildScreensTest, GoingBetweenAGuildAndItsMembersDoesNotPileUpScreens)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    RowList& members = game.WaitFor<GuildLobbyStateUiView>().Members();
    game.Tap(members.VisibleCells<GuildMemberCellUiView>().front()->User(), "viewUserButton");
    game.Tap(game.WaitFor<PlayerProfileHeaderUiView>(), "guildButton");
    game.WaitUntilGone<PlayerProfileHeaderUiView>();
    EXPECT_EQ(Machine().CurrentState()->Id(), "GuildLobbyState");
    EXPECT_EQ(Machine().Stack().States().size(), 2u);
}

TEST_F(GuildScreensTest, WhatAScreenLacksIsFetchedAgainWhenTheServerChangesIt)
{
    EnterGuild();
    Pass(1);
    Logic::GuildsFortressHandler& fortress = Social().GuildsFortress;
    const auto entry = Controllers::AutoOpenHelper::SyncFortressInfo("1", Context(), Machine());
    EXPECT_TRUE(entry->ShouldShow(nullptr, *Machine().CurrentState()));

    fortress.FortressInfoUpdated.Raise();
    game.WaitUntil([&] { return fortress.FortressCachedInfo != nullptr; }, "the fortress");
    Pass(2);
    EXPECT_EQ(Machine().CurrentState()->Id(), "GuildHubState");
    EXPECT_FALSE(entry->ShouldShow(nullptr, *Machine().CurrentState()));
}

TEST_F(GuildScreensTest, WhoLosesTheGuildIsLedOutOfItAndToldOnce)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    game.WaitFor<GuildLobbyStateUiView>();

    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().CurrentState()->Id() == "MessageBoxState"; }, "the message");
    game.PressBack();
    Pass(1);
    EXPECT_EQ(Machine().CurrentState()->Id(), "NoGuildHubState");
}

}

}
