/*
 * Tests how guilds unlock, what the hub and the list of members show, and how a player leaves or
 * loses a guild. Many tests begin with EnterGuild(), which returns the hub, and tap their way to
 * the lobby or a popup from there. They compare the views with the state machine, whose root is
 * the screen at the bottom and whose current state is the one on top. The test of an idle member
 * instead counts the traffic at the local HTTP layer.
 */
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

using LockedGuildTest = RewardsTest; // A new player has too little prestige for guilds.

TEST_F(LockedGuildTest, AnalyticsRecordsTheLockedScreen)
{
    // The collector must exist before the screen opens, or it would miss the event.
    EventCollector events;
    Controllers::GuildHubStateHandler::PresentGuildHubStateIfNotAlreadyIn(Context(), Machine());
    game.WaitFor<LockedGuildStateUiView>();
    EXPECT_EQ(events.TakeOutline({"screen"}),
        (std::vector<std::string>{"screen/screen-enter p1=HomeStateController p2=LockedGuildStateController"}));
}

TEST_F(GuildScreensTest, GuildsUnlockWithPrestigeAndStayUnlocked)
{
    constexpr int PrestigeForGuilds = 800;

    // Used twice: first to lock the guilds, and at the end to show that they stay unlocked without
    // prestige.
    const auto losePrestige = [this]
    { Context().Application.Banker.TakeAllCurrency(Currencies().prestigePointsEntry->id); };
    losePrestige();
    OpenTab();
    game.WaitFor<LockedGuildStateUiView>();

    Give(Currencies().prestigePointsEntry, PrestigeForGuilds);
    // The player had no prestige left, so this checks that exactly 800 points are enough.
    EXPECT_FALSE(Controllers::GuildHubStateHandler::IsGuildLocked(Context()));

    // The presentation leads to the guild tab, which saves that guilds are unlocked.
    game.Push(Controllers::NewGuildUnlockPresentationState);
    game.WaitFor<GuildUnlockPresentationStateUiView>();
    game.Tap("Let's go!");
    game.WaitFor<NoGuildHubStateUiView>();

    losePrestige();
    // The prestige is gone again, so the result now depends on what the visit to the guild tab has
    // saved.
    EXPECT_FALSE(Controllers::GuildHubStateHandler::IsGuildLocked(Context()));
}

// Counts the requests that have something to do with guilds. The game also requests its configuration and sends
// analytics each minute, with or without a guild.
int CountGuildRequests(const LocalServer::Testing::DirectHttp& http)
{
    // The two subtracted groups must not overlap, because a request that belongs to both would be
    // subtracted twice.
    return http.CountRequests("") - http.CountRequests("/configuration") - http.CountRequests("/analytics");
}

TEST_F(GuildScreensTest, AnIdleGuildMemberSendsOnlyPings)
{
    // Compares the counters before and after a minute of idling. The number of sockets must stay
    // the same too, which shows that the pings use the existing connection and that the game does
    // not reconnect.
    const auto expectOnlyPings = [this](const char* screen)
    {
        game.Pass(15); // The screen may have sent requests when it opened.
        const LocalServer::Testing::DirectHttp& http = game.Http();
        const int requests = CountGuildRequests(http);
        const int sockets = http.socketsOpened;
        const int pingsBefore = http.framesSent;
        game.Pass(60);
        EXPECT_EQ(CountGuildRequests(http), requests) << screen;
        EXPECT_EQ(http.socketsOpened, sockets) << screen;
        const int pings = http.framesSent - pingsBefore;
        EXPECT_GE(pings, 6) << screen << ": There is a ping every ten seconds.";
        // Sixty seconds contain six pings, or seven if one falls on each end of the minute. The
        // counter includes every frame sent, so additional messages on the socket would exceed the
        // limit.
        EXPECT_LE(pings, 7) << screen << ": There is a ping every ten seconds.";
    };
    EnterGuild();
    expectOnlyPings("the guild's hub");
    game.Present(Controllers::NewHomeState);
    // The player is still a member on the home screen, so the pings must go on there at the same
    // pace.
    expectOnlyPings("the home screen");
}

TEST_F(GuildScreensTest, ADeliberateTapLeavesTheGuildAndLeadsHome)
{
    GuildHubStateUiView& hub = EnterGuild();
    game.Tap(hub, "guildInfoButton");
    game.WaitFor<GuildLobbyStateUiView>();
    game.Tap("Leave");
    const auto& question = game.WaitFor<GuildLeavePopupStateUiView>();
    EXPECT_TRUE(game.Shows("You won't get the chests this guild earns.")) << "the warning";
    game.test.Tap(*question.property("leaveGuildButton").value<QQuickItem*>());
    // This second has two uses: a wrongly accepted tap would take effect by now, and the next tap
    // is late enough to count.
    Pass(1);
    ASSERT_TRUE(Guilds().GetGuild()) << "The first tap comes too early to be a decision, so it must be ignored.";

    game.Tap(question, "leaveGuildButton");
    game.WaitUntil([this] { return Machine().RootState()->Id() == "HomeState"; }, "home");
    EXPECT_FALSE(Guilds().GetGuild());
    // The game must tell a player's own decision from a removal, although the guild is gone in
    // both cases.
    EXPECT_FALSE(Guilds().HasUserBeenKicked()) << "A player who leaves gets no message about a kick.";
}

TEST_F(GuildScreensTest, TheHubExplainsTheBattlesOfAWeek)
{
    game.Tap(EnterGuild(), "tooltipButton");
    game.WaitForScreen("TooltipState");
    EXPECT_TRUE(game.Shows("Play up to 3 guild battles a day to earn crowns. "
                           "Every week, the top 8 guilds in each group earn rewards."))
        << "The numbers 3 and 8 come from the configuration of the guilds.";
}

TEST_F(GuildScreensTest, MembersAreListedByRoleAndCrowns)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    const auto rows = game.WaitFor<GuildLobbyStateUiView>().Members().VisibleCells<GuildMemberCellUiView>();
    EXPECT_EQ(TextOf(*rows.front(), "roleText"), "General");

    std::vector<int> crownsOfSoldiers;
    for (const GuildMemberCellUiView* row : rows)
    {
        if (TextOf(*row, "roleText") == "Soldier")
            crownsOfSoldiers.push_back(std::stoi(TextOf(*row, "seasonPointsText")));
    }
    // If a visible row had a third role, the numbers would not match: eight rows must give seven
    // soldiers.
    ASSERT_EQ(crownsOfSoldiers.size(), rows.size() - 1) << "All members except for the general are soldiers.";
    // Equal neighbours are allowed, so 30, 20, 20, 5 is in order.
    EXPECT_TRUE(std::ranges::is_sorted(crownsOfSoldiers, std::greater())) << "The most crowns come first.";
    EXPECT_NE(crownsOfSoldiers.front(), crownsOfSoldiers.back())
        << "With equal numbers, the test would not notice a wrong order.";
}

TEST_F(GuildScreensTest, TheGuildButtonOnAProfileLeadsBack)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    RowList& members = game.WaitFor<GuildLobbyStateUiView>().Members();
    game.Tap(members.VisibleCells<GuildMemberCellUiView>().front()->User(), "viewUserButton");
    game.Tap(game.WaitFor<PlayerProfileHeaderUiView>(), "guildButton");
    game.WaitUntilGone<PlayerProfileHeaderUiView>();
    // The description lists the whole stack, so a second lobby above the first one would be
    // noticed.
    EXPECT_EQ(Machine().Stack().GetDescription(), "GuildHubState -> GuildLobbyState")
        << "The guild's screen must not open a second time.";
}

TEST_F(GuildScreensTest, AnUpdateFetchesMissingFortressData)
{
    EnterGuild();
    Pass(1);
    Logic::GuildsFortressHandler& fortress = Social().GuildsFortress;
    const std::string guildId = Guilds().GetGuild()->BaseInfo->GuildId;
    // The test does not present this itself. It just asks before and after the update whether the
    // data would have to be fetched.
    const auto fetch = Controllers::AutoOpenHelper::SyncFortressInfo(guildId, Context(), Machine());
    EXPECT_TRUE(fetch->ShouldShow(nullptr, *Machine().CurrentState())) << "The game has no data about the fortress.";

    fortress.FortressInfoUpdated.Raise(); // as if the server had reported a change
    game.WaitUntil([&] { return fortress.FortressCachedInfo != nullptr; }, "the fortress");
    // The data can arrive before the loading screen has closed, so the state is checked a little
    // later.
    Pass(2);
    EXPECT_EQ(Machine().CurrentState()->Id(), "GuildHubState") << "The loading screen has closed.";
    EXPECT_FALSE(fetch->ShouldShow(nullptr, *Machine().CurrentState()));
}

TEST_F(GuildScreensTest, LosingTheGuildShowsOneMessage)
{
    game.Tap(EnterGuild(), "guildInfoButton");
    game.WaitFor<GuildLobbyStateUiView>();

    const auto removal = Social().ApiHandler.LeaveGuild(); // The game handles this like a kick from the guild.
    Pass(1);
    // The request went directly to the API handler. The refresh lets the game find out that the
    // guild is gone, and the second before it gives the server time to answer.
    Guilds().Refresh();
    game.WaitUntil([this] { return Machine().CurrentState()->Id() == "MessageBoxState"; }, "the message");
    game.PressBack();
    // Gives a second message the time to appear. It would lie on top, which is why the current
    // state is checked and not the root.
    Pass(1);
    EXPECT_EQ(Machine().CurrentState()->Id(), "NoGuildHubState") << "The message must not appear again.";
}

}

}
