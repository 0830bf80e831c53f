#include "Host/BuildSettings.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Game/Testing/FriendsTest.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/AppVersions.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileActionsUiView.h"
#include "Tovrask.Bravadon.Views/Toasts/PopupNotificationsUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace LocalServer::Testing;
using Views::SocialUserCellUiView;

TEST_F(FriendsTest, RequestsAreAcceptedDeclinedAndBlocked)
{
    MakeFriends(game->Server(), Uid(), 6);
    SendFriendRequests(game->Server(), Uid(), 2);
    Pass(2);
    Bob().Friends.CreateFriendshipRequest(PlayerId());
    OpenFriendList();
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();
    const auto rowOfBob = [&]
    {
        const auto rows = game->FindAll<SocialUserCellUiView>();
        const auto isBob = [](auto* row)
        { return row->property("nameText").template value<Host::TextComponent*>()->Text().ends_with("Bob"); };
        const auto found = std::ranges::find_if(rows, isBob);
        return found == rows.end() ? nullptr : *found;
    };

    game->Tap(Need(rowOfBob()), "denyButton");
    game->WaitFor<Views::RemoveFriendPopupStateUiView>();
    game->PressBack();
    game->WaitUntilGone<Views::RemoveFriendPopupStateUiView>();
    game->Tap(Need(rowOfBob()), "denyButton");
    game->Tap(game->WaitFor<Views::RemoveFriendPopupStateUiView>(), "toggleBlock");
    game->Tap("Decline");
    game->WaitUntilGone<Views::RemoveFriendPopupStateUiView>();
    EXPECT_FALSE(rowOfBob());

    game->Tap(*game->Find<SocialUserCellUiView>(), "acceptButton");
    Pass(2);
    EXPECT_EQ(Social().Friends.GetFriendsList().size(), 7u);
    EXPECT_EQ(game->FindAll<SocialUserCellUiView>().size(), 1u);

    game->Push([](Controllers::Context& context) { return Controllers::NewBlockedUsersState(context, ""); });
    game->WaitFor<Views::BlockedUsersStateUiView>();
    EXPECT_TRUE(rowOfBob());
    game->Tap("Unblock");
    Pass(2);
    EXPECT_TRUE(Social().Friends.GetBlockedUsers().empty());
}

TEST_F(FriendsTest, WhoeverIsWatchedArrivingIsNoNewsAtHome)
{
    const auto hasNews = [this] { return Logic::IsSocialNotificationActive(*Player().Social->SocialNotifications); };
    OpenFriendList();
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();
    Bob().Friends.CreateFriendshipRequest(PlayerId());
    game->WaitFor<SocialUserCellUiView>();
    EXPECT_FALSE(hasNews());

    game->Present(Controllers::NewHomeState);
    SendFriendRequests(game->Server(), Uid(), 1);
    game->WaitUntil(hasNews, "the news of another request");
}

TEST_F(FriendsTest, APlayerIsFoundAskedAndRemovedAgainOnTheProfile)
{
    OpenFriendList();
    game->Tap("Add");
    const auto& search = game->WaitFor<Views::SearchPanelUiView>();
    game->Type("Nobody");
    game->Tap(search, "searchButton");
    Pass(1);
    EXPECT_FALSE(game->Find<SocialUserCellUiView>());

    game->Type("bob\n"); // with a line break, like text copied from a message
    game->Tap(search, "searchButton");
    const auto& row = game->WaitFor<SocialUserCellUiView>();
    game->Tap(row, "acceptButton");
    Pass(1);
    ASSERT_EQ(Bob().Friends.GetIncomingRequests().size(), 1u);
    Bob().Friends.AcceptRequest(PlayerId());
    Pass(2);

    game->Tap(row, "viewUserButton");
    game->WaitFor<Views::PlayerProfileActionsUiView>();
    game->Tap("Remove friend");
    game->Tap("Remove");
    Pass(3);
    EXPECT_TRUE(Bob().Friends.GetFriendsList().empty());
    game->Tap("Add as friend");
    Pass(1);
    EXPECT_EQ(Bob().Friends.GetIncomingRequests().size(), 1u);
}

TEST_F(FriendsTest, AGeneralInvitesAdmitsAndRemovesOnTheProfile)
{
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Wolves";
    guild.ApplicationType = Networking::GuildApplicationType::RequiresApproval;
    Spawn(Social().Guilds.CreateGuildAsync(guild));
    Pass(2);
    while (Social().Guilds.GetGuild()->Members.size() > 5)
    {
        Spawn(Social().Guilds.KickMember(Social().Guilds.GetGuild()->Members.back()->SocialId));
        Pass(1);
    }
    const auto openProfile = [this]() -> auto&
    {
        Pass(2);
        Need(game->Machine().CurrentState())
            .PushState(Controllers::NewPlayerProfileStatsState(Context(), {bob->Id(), ""}));
        return game->WaitFor<Views::PlayerProfileActionsUiView>();
    };

    const auto& invite = *openProfile().property("inviteButton").value<Views::ButtonComponent*>();
    game->WaitUntil([&] { return invite.isVisible(); }, "the button");
    // Like a double tap on the player's row: the first tap opens this profile, and the second one hits the button.
    game->test.Tap(invite);
    Pass(3);
    EXPECT_FALSE(Bob().Guilds.HasGuildInvitation(Social().Guilds.GetGuild()->BaseInfo->GuildId));
    game->Tap("Invite to guild");
    Pass(3);
    EXPECT_TRUE(Bob().Guilds.HasGuildInvitation(Social().Guilds.GetGuild()->BaseInfo->GuildId));
    game->Tap("Withdraw invitation");
    game->PressBack();
    Pass(2);

    Spawn(Bob().Guilds.JoinGuild(Social().Guilds.GetGuild()->BaseInfo->GuildId));
    const auto& actions = openProfile();
    game->Tap(actions, "acceptButton");
    Pass(2);
    EXPECT_TRUE(Bob().Guilds.GetGuild());

    game->Tap("Remove from guild");
    game->Tap("Remove");
    Pass(2);
    EXPECT_FALSE(Bob().Guilds.GetGuild());
    EXPECT_EQ(Screen(), "PlayerProfileStatsState");
}

TEST_F(FriendsTest, AFriendWhoHasUpdatedCanBeChallengedAfterTheMessage)
{
    const auto play = [this](const std::string& version)
    {
        const auto backup = New<Networking::UserStateSchemaRequest>();
        backup->PlayerUserDocument = New<Storage::PlayerUserDocument>();
        backup->PlayerUserDocument->LastAppVersion = version;
        game->Server().Feature<LocalServer::PlayerRoutes>().OnStored.Raise("Bob", backup);
    };
    play("1.9.0");
    BefriendBob();
    OpenFriendList();
    play(Host::BuildSettings::Current().version);
    for (const char* screen : {"MessageBoxState", "FriendlyChallengeSelectionState"})
    {
        game->Tap(game->WaitFor<Views::OnlineUserCellUiView>(), "battleButton");
        Pass(1);
        EXPECT_EQ(Screen(), screen);
        game->PressBack();
    }
}

TEST_F(FriendsTest, WhereNoDialogSharesAnInvitationThePlayerLearnsThatItWasCopied)
{
    game->Push(Controllers::NewAddFriendState);
    game->Tap(game->WaitFor<Views::AddFriendStateUiView>(), "inviteFriendButton");
    game->WaitFor<Views::PopupNotificationsUiView>();
    EXPECT_TRUE(game->test.platform.device->PasteText().starts_with("Play with me: http"));
}

TEST_F(FriendsTest, AReferredFriendIsWelcomedOnceAndPaysOnlyTheFirstReward)
{
    Spawn(Bob().Invites.AcknowledgeLinkReceipt(Social().SocialUser.GetConfig()->ShareInviteUrl, true));
    Pass(2);
    game->Tap("Friends");
    game->WaitUntil([this] { return Screen() == "MessageBoxState"; }, "the welcome");
    game->PressBack();
    game->Tap("Add");
    game->WaitFor<Views::FriendReferralCell>();
    for (int again = 0; again < 2; ++again)
        for (const auto* reward : game->FindAll<Views::FriendReferralCell>())
            game->Tap(*reward);
    EXPECT_EQ(Player().Social->FriendReferralsClaimed, 1);
    EXPECT_EQ(Player().Social->ProcessedFriendReferralIds.size(), 1u);
}

TEST_F(FriendsTest, WithoutAConnectionTheListOffersAnotherTryOrLeadsHome)
{
    OpenFriendList();
    for (const bool comesBack : {true, false})
    {
        game->Http().reachability = Host::Reachability::None;
        Pass(4);
        ASSERT_EQ(Screen(), "NoInternetConnectionState");
        if (comesBack)
        {
            game->Http().reachability = Host::Reachability::LocalNetwork;
            game->Tap(*dynamic_cast<QObject*>(game->Machine().CurrentState()->BaseUiView()), "retryButton");
        }
        else
            game->PressBack();
        Pass(4);
        EXPECT_EQ(Screen(), comesBack ? "FriendListState" : "HomeState");
    }
}

TEST_F(FriendsTest, AnotherTryKeepsAConnectionThatHasComeBackByItself)
{
    bob.reset(); // Bob's connections would be counted in socketsOpened, too.
    OpenFriendList();
    game->Http().reachability = Host::Reachability::None;
    Pass(4);
    game->Http().reachability = Host::Reachability::LocalNetwork;
    game->WaitUntil([this] { return Social().IsSocialAvailable(); }, "the connection");
    const int socketsOpened = game->Http().socketsOpened;
    game->Tap(*dynamic_cast<QObject*>(game->Machine().CurrentState()->BaseUiView()), "retryButton");
    Pass(4);
    EXPECT_EQ(Screen(), "FriendListState");
    EXPECT_EQ(game->Http().socketsOpened, socketsOpened);
}

TEST_F(FriendsTest, TheGameClosesWhileTheServerKeepsItWaiting)
{
    const std::pair<const char*, std::function<void()>> moments[] = {
        {"a search",
            [this]
            {
                game->Tap("Add");
                const auto& search = game->WaitFor<Views::SearchPanelUiView>();
                game->Type("bob");
                game->Tap(search, "searchButton");
            }},
        {"a guild is founded",
            [this]
            {
                Networking::CreateUpdateGuildParams guild;
                guild.Name = "Wolves";
                Spawn(Social().Guilds.CreateGuildAsync(guild));
            }},
        {"everything is loaded again", [this] { Social().Reload(); }},
    };
    bob.reset();
    for (const auto& [name, come] : moments)
    {
        SCOPED_TRACE(name);
        game->WaitUntil([this] { return Social().IsSocialAvailable(); }, "the connection");
        OpenFriendList();
        game->Server().trouble.delay = TimeSpan::FromSeconds(5);
        come();
        Pass(0.5);
        StartAgain(game->Close());
        Screen();
    }
}

TEST(AppVersions, FriendsNeedTheSameMajorAndMinorNumber)
{
    const std::pair<const char*, bool> cases[] = {
        {"1.4.0", true},
        {"1.4", true},
        {"1.5.0", false},
        {"1.40.7", false},
        {"1.4b", false},
        {"", false},
    };
    for (const auto& [version, canPlay] : cases)
        EXPECT_EQ(Logic::CanPlayTogether("1.4.7", version), canPlay) << version;
    EXPECT_FALSE(Logic::CanPlayTogether("", ""));
}

}

}
