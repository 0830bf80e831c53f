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

TEST_F(FriendsTest, PlayerAcceptsARequestAndBlocksASender)
{
    constexpr int FriendsBefore = 6;
    MakeFriends(game->Server(), Uid(), FriendsBefore);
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

    // The back button closes the popup without declining the request.
    game->Tap(Need(rowOfBob()), "denyButton");
    game->WaitFor<Views::RemoveFriendPopupStateUiView>();
    game->PressBack();
    game->WaitUntilGone<Views::RemoveFriendPopupStateUiView>();
    ASSERT_TRUE(rowOfBob());

    game->Tap(*rowOfBob(), "denyButton");
    game->Tap(game->WaitFor<Views::RemoveFriendPopupStateUiView>(), "toggleBlock");
    game->Tap("Decline");
    game->WaitUntilGone<Views::RemoveFriendPopupStateUiView>();
    EXPECT_FALSE(rowOfBob());

    game->Tap(*game->Find<SocialUserCellUiView>(), "acceptButton");
    Pass(2);
    EXPECT_EQ(std::ssize(Social().Friends.GetFriendsList()), FriendsBefore + 1);
    EXPECT_EQ(game->FindAll<SocialUserCellUiView>().size(), 1u) << "One of the three requests is left.";

    game->Push([](Controllers::Context& context) { return Controllers::NewBlockedUsersState(context, ""); });
    game->WaitFor<Views::BlockedUsersStateUiView>();
    EXPECT_TRUE(rowOfBob()) << "Bob was blocked when his request was declined.";
    game->Tap("Unblock");
    Pass(2);
    EXPECT_TRUE(Social().Friends.GetBlockedUsers().empty());
}

TEST_F(FriendsTest, OnlyUnseenRequestsShowABadge)
{
    const auto hasBadge = [this] { return Logic::IsSocialNotificationActive(*Player().Social->SocialNotifications); };
    OpenFriendList();
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();
    Bob().Friends.CreateFriendshipRequest(PlayerId());
    game->WaitFor<SocialUserCellUiView>();
    EXPECT_FALSE(hasBadge()) << "The player has seen the request in the open list.";

    game->Present(Controllers::NewHomeState);
    SendFriendRequests(game->Server(), Uid(), 1);
    game->WaitUntil(hasBadge, "the badge for a request that arrives at home");
}

TEST_F(FriendsTest, FriendsAreFoundByNameAndRemovedOnTheirProfile)
{
    OpenFriendList();
    game->Tap("Add");
    const auto& search = game->WaitFor<Views::SearchPanelUiView>();
    game->Type("Nobody");
    game->Tap(search, "searchButton");
    Pass(1);
    EXPECT_FALSE(game->Find<SocialUserCellUiView>()) << "No player has this name.";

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
    game->Tap("Remove"); // confirms
    Pass(3);
    EXPECT_TRUE(Bob().Friends.GetFriendsList().empty());

    game->Tap("Add as friend");
    Pass(1);
    EXPECT_EQ(Bob().Friends.GetIncomingRequests().size(), 1u) << "The profile sends another request.";
}

TEST_F(FriendsTest, AGeneralManagesGuildMembersOnTheirProfile)
{
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Wolves";
    guild.ApplicationType = Networking::GuildApplicationType::RequiresApproval;
    Spawn(Social().Guilds.CreateGuildAsync(guild));
    Pass(2);
    const std::string guildId = Social().Guilds.GetGuild()->BaseInfo->GuildId;
    const auto isBobInvited = [&] { return Bob().Guilds.HasGuildInvitation(guildId); };
    const auto openProfileOfBob = [this]() -> auto&
    {
        Pass(2);
        Need(game->Machine().CurrentState())
            .PushState(Controllers::NewPlayerProfileStatsState(Context(), {bob->Id(), ""}));
        return game->WaitFor<Views::PlayerProfileActionsUiView>();
    };

    const auto& invite = *openProfileOfBob().property("inviteButton").value<Views::ButtonComponent*>();
    game->WaitUntil([&] { return invite.isVisible(); }, "the button");
    // Like a double tap on the player's row: the first tap opens this profile, and the second one hits the button.
    game->test.Tap(invite);
    Pass(3);
    EXPECT_FALSE(isBobInvited()) << "A tap that comes too early must not invite.";

    game->Tap("Invite to guild");
    Pass(3);
    EXPECT_TRUE(isBobInvited());
    game->Tap("Withdraw invitation");
    game->PressBack();
    Pass(2);
    EXPECT_FALSE(isBobInvited());

    Spawn(Bob().Guilds.JoinGuild(guildId)); // Without an invitation, Bob needs the general's approval.
    game->Tap(openProfileOfBob(), "acceptButton");
    Pass(2);
    EXPECT_TRUE(Bob().Guilds.GetGuild());

    game->Tap("Remove from guild");
    game->Tap("Remove"); // confirms
    Pass(2);
    EXPECT_FALSE(Bob().Guilds.GetGuild());
    EXPECT_EQ(Screen(), "PlayerProfileStatsState");
}

TEST_F(FriendsTest, AFriendCanBeChallengedAfterUpdatingTheGame)
{
    const auto playAsBob = [this](const std::string& version)
    {
        const auto backup = New<Networking::UserStateSchemaRequest>();
        backup->PlayerUserDocument = New<Storage::PlayerUserDocument>();
        backup->PlayerUserDocument->LastAppVersion = version;
        game->Server().Feature<LocalServer::PlayerRoutes>().OnStored.Raise("Bob", backup);
    };
    const auto challengeBob = [this]
    {
        game->Tap(game->WaitFor<Views::OnlineUserCellUiView>(), "battleButton");
        Pass(1);
        return Screen();
    };
    playAsBob("1.9.0");
    BefriendBob();
    OpenFriendList();
    playAsBob(Host::BuildSettings::Current().version);

    EXPECT_EQ(challengeBob(), "MessageBoxState") << "The friend list still contains Bob's old version.";
    game->PressBack();
    EXPECT_EQ(challengeBob(), "FriendlyChallengeSelectionState")
        << "With the message, the game has fetched Bob's new version.";
}

// The test's device has no dialog for sharing.
TEST_F(FriendsTest, InviteButtonCopiesTheInvitation)
{
    game->Push(Controllers::NewAddFriendState);
    game->Tap(game->WaitFor<Views::AddFriendStateUiView>(), "inviteFriendButton");
    const auto& toast = game->WaitFor<Views::PopupNotificationsUiView>();
    EXPECT_EQ(toast.property("messageText").value<Host::TextComponent*>()->Text(),
        "Invitation copied. Paste it where your friends read it.");
    const std::string copied = game->test.platform.device->PasteText();
    EXPECT_TRUE(copied.starts_with("Play with me: http")) << copied;
}

TEST_F(FriendsTest, AReferredPlayerIsWelcomedOnceAndEarnsOneReward)
{
    Spawn(Bob().Invites.AcknowledgeLinkReceipt(Social().SocialUser.GetConfig()->ShareInviteUrl, /*isNewUser=*/true));
    Pass(2);
    game->Tap("Friends");
    game->WaitUntil([this] { return Screen() == "MessageBoxState"; }, "the welcome");
    game->PressBack();
    EXPECT_EQ(Screen(), "FriendListState") << "The message must not appear again.";
    EXPECT_EQ(Player().Social->ProcessedFriendReferralIds.size(), 1u);

    game->Tap("Add");
    game->WaitFor<Views::FriendReferralCell>();
    for (int again = 0; again < 2; ++again)
        for (const auto* reward : game->FindAll<Views::FriendReferralCell>())
            game->Tap(*reward);
    EXPECT_EQ(Player().Social->FriendReferralsClaimed, 1) << "Each further reward needs another referred player.";
}

TEST_F(FriendsTest, WithoutAConnectionTheFriendListRetriesOrCloses)
{
    const auto loseConnection = [this]
    {
        game->Http().reachability = Host::Reachability::None;
        Pass(4);
        EXPECT_EQ(Screen(), "NoInternetConnectionState");
    };
    OpenFriendList();
    loseConnection();
    game->Http().reachability = Host::Reachability::LocalNetwork;
    game->Tap(*dynamic_cast<QObject*>(game->Machine().CurrentState()->BaseUiView()), "retryButton");
    Pass(4);
    EXPECT_EQ(Screen(), "FriendListState");

    loseConnection();
    game->PressBack();
    Pass(4);
    EXPECT_EQ(Screen(), "HomeState");
}

TEST_F(FriendsTest, RetryKeepsARestoredConnection)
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
    EXPECT_EQ(game->Http().socketsOpened, socketsOpened) << "The game has connected again by itself before the tap.";
}

TEST_F(FriendsTest, TheGameCanBeClosedDuringASlowRequest)
{
    const std::pair<const char*, std::function<void()>> requests[] = {
        {"searching a player",
            [this]
            {
                game->Tap("Add");
                const auto& search = game->WaitFor<Views::SearchPanelUiView>();
                game->Type("bob");
                game->Tap(search, "searchButton");
            }},
        {"founding a guild",
            [this]
            {
                Networking::CreateUpdateGuildParams guild;
                guild.Name = "Wolves";
                Spawn(Social().Guilds.CreateGuildAsync(guild));
            }},
        {"loading all social data again", [this] { Social().Reload(); }},
    };
    bob.reset();
    for (const auto& [name, sendRequest] : requests)
    {
        SCOPED_TRACE(name);
        game->WaitUntil([this] { return Social().IsSocialAvailable(); }, "the connection");
        OpenFriendList();
        game->Server().trouble.delay = TimeSpan::FromSeconds(5);
        sendRequest();
        Pass(0.5);
        StartAgain(game->Close());
        Screen(); // waits until the game has started
    }
}

TEST(AppVersions, FriendsNeedTheSameMajorAndMinorNumber)
{
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"the patch number does not matter", "1.4.0", true},
        {"the patch number may be missing", "1.4", true},
        {"another major number", "2.4.7", false},
        {"another minor number", "1.5.0", false},
        {"40 only begins like 4", "1.40.7", false},
        {"not a number", "1.4b", false},
        {"an unknown version", "", false},
    };
    for (const auto& [reason, version, canPlay] : cases)
        EXPECT_EQ(Logic::CanPlayTogether("1.4.7", version), canPlay) << reason;
    EXPECT_FALSE(Logic::CanPlayTogether("", "")) << "two unknown versions";
}

}

}
