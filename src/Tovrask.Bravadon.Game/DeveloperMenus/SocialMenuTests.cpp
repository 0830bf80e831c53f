#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/News/NewsData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/News/NewsContentProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialNotificationsHandler.h"
#include "Tovrask.Bravadon.Views/Challenges/ChallengeUiViews.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"
#include "Tovrask.Bravadon.Views/GuildSeason/GuildWeekViews.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class SocialMenuTest : public testing::Test
{
protected:
    // Opens the developer's screen first if needed, because some rows lead back to the home screen.
    void Press(const std::string& menu, const std::string& row)
    {
        game.WaitUntilReady();
        auto& current = Need(game.Machine().CurrentState());
        if (!dynamic_cast<Controllers::DeveloperMenuStateController*>(&current))
        {
            current.PushState(std::make_shared<Controllers::DeveloperMenuStateController>(game.Context()));
            game.WaitFor<Views::DeveloperMenuStateUiView>();
        }
        PressInMenu(menu, row);
        game.Pass(2);
    }

    Logic::SocialContext& Social() const { return *game.Context().Application.Social; }

    int CountTabsWithBadge() const
    {
        return static_cast<int>(std::ranges::count_if(game.FindAll<Views::NavigationTabUiView>(), [](const auto* tab)
            { return tab->property("notificationIcon").template value<Host::SceneObject*>()->IsActive(); }));
    }

    void ExpectAndDeclineChallenge()
    {
        game.WaitFor<Views::FriendlyChallengeRequestStateUiView>();
        game.Pass(2);
        auto* const request = game.Find<Views::FriendlyChallengeRequestStateUiView>();
        ASSERT_TRUE(request) << "The request must stay until the player answers.";
        game.Tap(*request, "declineButton");
        game.WaitUntilGone<Views::FriendlyChallengeRequestStateUiView>();
    }

    const MenusForDevelopers menus;
    PlayedGame game;
};

TEST_F(SocialMenuTest, OnlyTheMockServerInventsFriends)
{
    game.WaitForHome();
    Press("SocialMenu", "IsGoodLocalMock");
    ASSERT_TRUE(Social().LocalMockApi());
    Press("SocialMenu", "FillFriendsList");
    EXPECT_EQ(Social().Friends.GetFriendsList().size(), 50u) << "A player can have 50 friends.";

    Press("SocialMenu", "IsRemoteServer");
    EXPECT_TRUE(Social().IsRemoteServer());
    EXPECT_EQ(Social().Friends.GetFriendsList().size(), 0u);
}

TEST_F(SocialMenuTest, TheMockServerCanHaveABadConnection)
{
    game.WaitForHome();
    Press("SocialMenu", "IsHorribleLocalMock");
    EXPECT_EQ(Social().LocalMockApi()->NetworkSimulationMode, Logic::LocalMockNetworkSimulationMode::Horrible);
    game.Close(); // The game must also end without errors while the mock is in use.
}

TEST_F(SocialMenuTest, FriendRequestsLightABadgeWithEachServer)
{
    game.WaitForHome();
    // The badges must follow the game from the mock to the real server, and back.
    for (const char* server : {"IsGoodLocalMock", "IsRemoteServer", "IsGoodLocalMock"})
    {
        Press("SocialMenu", server);
        game.Tap("Friends");
        game.WaitFor<Views::FriendListStateUiView>();
        EXPECT_EQ(CountTabsWithBadge(), 0) << server;

        // A request arrives.
        game.Player().Social->SocialNotifications->ShouldShowRequestsNotification = true;
        Social().SocialNotificationsHandler.OnNotificationsChanged.Raise();
        EXPECT_EQ(CountTabsWithBadge(), 1) << server;

        Social().SocialNotificationsHandler.ResetRequestsNotification();
        game.PressBack();
        game.WaitForHome();
    }
}

TEST_F(SocialMenuTest, AnInventedFriendSendsAChallenge)
{
    game.WaitForHome();
    Press("SocialMenu", "IsGoodLocalMock");

    Press("PopupsMenu", "FriendlyChallengeRequest"); // shows a challenge at once
    ExpectAndDeclineChallenge();

    Press("SocialMenu", "GenerateChallengeRequest"); // The challenge arrives after some seconds.
    game.PressBack();                                // The developer's screen does not show challenges.
    ExpectAndDeclineChallenge();
}

TEST_F(SocialMenuTest, ADuelCannotBeLostBeforeItsFirstBattle)
{
    game.WaitForHome();
    Press("GameModeMenu", "StartMockedSocialBestOf3Tournament");
    game.WaitForBoard();
    EXPECT_THROW(Press("TournamentStateMenu", "Lose"), InvalidOperationException);
    game.PressBack(); // closes the developer's screen
    game.WaitForBoard();
}

TEST_F(SocialMenuTest, ADuelOfOneBattleCanBePlayed)
{
    game.WaitForHome();
    Press("GameModeMenu", "StartMockedSocialBestOf1Tournament");
    game.WaitForBoard();
    Beginner(game).PlayUntil("TournamentRewardState");
    EXPECT_EQ(game.Player().CurrentTournament()->Battles.size(), 1u);
}

TEST_F(SocialMenuTest, OnlyTheMockServerHasTheTestGuild)
{
    game.WaitForHome();
    Press("GuildsMenu", "IsLocalMock");
    Press("GuildsMenu", "CreateTestGuild");
    EXPECT_TRUE(Social().Guilds.GetGuild());

    Press("SocialMenu", "IsRemoteServer");
    game.WaitForHome();
    game.WaitUntil([this] { return Social().Guilds.IsDataLoaded(); }, "the server's answer");
    EXPECT_FALSE(Social().Guilds.GetGuild());
    EXPECT_FALSE(Social().Guilds.HasUserBeenKicked()) << "The game would show a message about a kick.";
}

TEST_F(SocialMenuTest, SimulatesAGuildSeasonAndShowsItsRewards)
{
    game.WaitForHome();
    Press("GuildsMenu", "IsLocalMock");
    Press("GuildsMenu", "CreateTestGuild");
    const auto crowns = [this] { return Need(Social().Guilds.GetPlayerGuildMemberData()).SeasonCrowns; };
    const int crownsBefore = crowns();
    Press("GuildsSeasonMenu", "SimulateGuildTournament");
    EXPECT_GT(crowns(), crownsBefore);

    for (const char* leaderboard : {"SeasonBronzeReward", "WeeklySplitRewards_3"})
    {
        EXPECT_THROW(Press("GuildsSeasonMenu", leaderboard), InvalidOperationException)
            << "The first press only requests the leaderboard.";
    }
    game.Pass(2); // The leaderboards arrive.

    for (const char* row : {"SeasonBronzeReward", "SeasonMythicReward", "WeeklySplitRewards_3"})
    {
        Press("GuildsSeasonMenu", row);
        EXPECT_TRUE(game.Find<Views::GuildRewardsStateUiView>()) << row;
        game.Present(Controllers::NewHomeState);
        game.WaitForHome();
    }
}

TEST_F(SocialMenuTest, ResetsTheNewsAndTheirRewards)
{
    game.WaitForHome();
    Data::PlayerUserData& player = game.Player();
    player.League->UnlockedLeagues.Add("UndeadLeague"); // Each unlocked league also unlocks news.
    player.News->CollectedRewards.Add("gift");
    Press("NewsMenu", "ResetNews");
    EXPECT_EQ(player.League->UnlockedLeagues.size(), 1u) << "Only the first league is left.";
    EXPECT_EQ(player.News->CollectedRewards.size(), 0u);
}

TEST_F(SocialMenuTest, NewsCanComeFromAnotherServer)
{
    game.WaitForHome();
    const std::string usualUrl = game.Context().Application.NewsContentProvider.BaseUrl;
    Press("NewsMenu", "UseStagingUrl");
    EXPECT_EQ(game.Context().Application.NewsContentProvider.BaseUrl, usualUrl + "-staging");
}

}

}
