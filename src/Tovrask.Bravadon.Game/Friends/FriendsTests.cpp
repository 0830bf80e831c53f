#include "Host/BuildSettings.h"
#include "LocalServer/Players/PlayerRoutes.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/Testing/FriendsTest.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/AppVersions.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Storage/PlayerUserDocument.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationBarUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileActionsUiView.h"
#include "Tovrask.Bravadon.Views/Social/SocialEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Toasts/PopupNotificationsUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace LocalServer::Testing;
using Views::SocialUserCellUiView;

// Returns the player's row in the list that is shown, or null if there is no such row.
const SocialUserCellUiView* TryGetRow(const PlayedGame& game, std::string_view playerName)
{
    for (const SocialUserCellUiView* row : game.FindAll<SocialUserCellUiView>())
    {
        if (row->property("nameText").value<Host::TextComponent*>()->Text().ends_with(playerName))
            return row;
    }
    return nullptr;
}

Views::PlayerProfileActionsUiView& OpenProfile(PlayedGame& game, const std::string& socialId)
{
    Need(game.Machine().CurrentState())
        .PushState(Controllers::NewPlayerProfileStatsState(game.Context(), {socialId, ""}));
    return game.WaitFor<Views::PlayerProfileActionsUiView>();
}

// Returns true if this mark is shown beside the button that leads from the home screen to the friends.
bool HasMarkAtHome(const PlayedGame& game, const char* mark)
{
    const QVariant shown = Need(game.Find<Views::SocialEntryPointUiView>()).property(mark);
    return shown.value<Host::SceneObject*>()->IsActive();
}

// Each backup of a game contains the version of the game. The server shows this version to the player's friends.
void StoreBackup(PlayedGame& game, const std::string& uid, const std::string& version)
{
    const auto backup = New<Networking::UserStateSchemaRequest>();
    backup->PlayerUserDocument = New<Storage::PlayerUserDocument>();
    backup->PlayerUserDocument->LastAppVersion = version;
    game.Server().Feature<LocalServer::PlayerRoutes>().OnStored.Raise(uid, backup);
}

TEST_F(FriendsTest, ASenderCanBeAcceptedBlockedAndUnblocked)
{
    constexpr int FriendsBefore = 6;
    MakeFriends(game->Server(), Uid(), FriendsBefore);
    SendFriendRequests(game->Server(), Uid(), 2); // from players that the server has generated
    Pass(2);
    Bob().Friends.CreateFriendshipRequest(PlayerId());
    OpenFriendList();
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();

    // The back button closes the popup without declining Bob's request.
    game->Tap(Need(TryGetRow(*game, "Bob")), "denyButton");
    const auto& question = game->WaitFor<Views::RemoveFriendPopupStateUiView>();
    const std::string consequence = question.property("descriptionText").value<Host::TextComponent*>()->Text();
    EXPECT_TRUE(consequence.ends_with("Bob won't be added to your friends list.")) << consequence;
    game->PressBack();
    game->WaitUntilGone<Views::RemoveFriendPopupStateUiView>();
    ASSERT_TRUE(TryGetRow(*game, "Bob"));

    // The player declines Bob's request and blocks him.
    game->Tap(*TryGetRow(*game, "Bob"), "denyButton");
    game->Tap(game->WaitFor<Views::RemoveFriendPopupStateUiView>(), "toggleBlock");
    game->Tap("Decline");
    game->WaitUntilGone<Views::RemoveFriendPopupStateUiView>();
    EXPECT_FALSE(TryGetRow(*game, "Bob"));

    // The player accepts the first of the other two requests.
    game->Tap(*game->Find<SocialUserCellUiView>(), "acceptButton");
    Pass(2);
    EXPECT_EQ(std::ssize(Social().Friends.GetFriendsList()), FriendsBefore + 1);
    EXPECT_EQ(game->FindAll<SocialUserCellUiView>().size(), 1u) << "One of the three requests is left.";

    // The list of blocked players shows Bob and can unblock him.
    game->Push([](Controllers::Context& context) { return Controllers::NewBlockedUsersState(context, ""); });
    game->WaitFor<Views::BlockedUsersStateUiView>();
    EXPECT_TRUE(TryGetRow(*game, "Bob"));
    game->Tap("Unblock");
    Pass(2);
    EXPECT_TRUE(Social().Friends.GetBlockedUsers().empty());
}

TEST_F(FriendsTest, TheListShowsWhichFriendsAreOnline)
{
    EXPECT_FALSE(HasMarkAtHome(*game, "onlineStatus"));
    BefriendBob();
    EXPECT_TRUE(HasMarkAtHome(*game, "onlineStatus"))
        << "The button that opens the list also shows that Bob is online.";
    OpenFriendList();
    EXPECT_TRUE(game->Shows("Online: 1"));
    EXPECT_TRUE(game->Find<Views::OnlineUserCellUiView>());

    bob.reset(); // Bob closes his game.
    game->WaitUntil([this] { return game->Shows("Online: 0"); }, "the end of Bob's game");
    EXPECT_FALSE(game->Find<Views::OnlineUserCellUiView>()) << "Only friends who are online can be challenged.";
    EXPECT_TRUE(TryGetRow(*game, "Bob")) << "The list also contains the other friends.";
}

TEST_F(FriendsTest, FreeSlotsFollowTheFriends)
{
    BefriendBob();
    OpenFriendList();
    EXPECT_FALSE(game->Shows("Empty slot 1")) << "Bob has the first slot.";
    EXPECT_TRUE(game->Shows("Empty slot 2"));
}

TEST_F(FriendsTest, OnlyUnseenRequestsShowABadge)
{
    OpenFriendList();
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();
    Bob().Friends.CreateFriendshipRequest(PlayerId());
    game->WaitFor<SocialUserCellUiView>();
    EXPECT_FALSE(Logic::IsSocialNotificationActive(*Player().Social->SocialNotifications))
        << "The player has seen the request in the open list.";

    game->Present(Controllers::NewHomeState);
    SendFriendRequests(game->Server(), Uid(), 1);
    game->WaitUntil(
        [this] { return HasMarkAtHome(*game, "notification"); }, "the badge for a request that arrives at home");

    const auto countTabsWithBadge = [this]
    {
        return std::ranges::count_if(game->FindAll<Views::NavigationTabUiView>(), [](const QObject* tab)
            { return tab->property("notificationIcon").value<Host::SceneObject*>()->IsActive(); });
    };
    OpenFriendList();
    EXPECT_EQ(countTabsWithBadge(), 1) << "The tab \"Requests\" has a badge.";
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();
    EXPECT_EQ(countTabsWithBadge(), 0) << "Now the player has seen the request.";
}

TEST_F(FriendsTest, TheListExplainsWhyThereAreNoRequests)
{
    const auto openRequests = [this]
    {
        game->Present(Controllers::NewHomeState);
        OpenFriendList();
        game->Tap("Requests");
        game->WaitFor<Views::FriendRequestsStateUiView>();
    };
    openRequests();
    EXPECT_EQ(
        std::ranges::count(game->FindAll<Host::TextComponent>(), "No pending requests.", &Host::TextComponent::Text), 2)
        << "The player has neither received nor sent a request.";

    Social().SocialUser.SetAllowFriendRequests(false);
    openRequests();
    EXPECT_TRUE(game->Shows("Friend requests are switched off."));
}

TEST_F(FriendsTest, AFriendshipRequestCanBeSentAndWithdrawn)
{
    OpenFriendList();
    game->Tap("Add");
    const auto& search = game->WaitFor<Views::SearchPanelUiView>();
    const auto& nothingFound = *search.property("nothingFound").value<Host::SceneObject*>();
    EXPECT_FALSE(nothingFound.IsActive());
    game->Type("Nobody");
    game->Tap(search, "searchButton");
    game->WaitUntil([&] { return nothingFound.IsActive(); }, "the empty result");
    EXPECT_FALSE(game->Find<SocialUserCellUiView>());

    game->Type("bob\n"); // with a line break, like text copied from a message
    game->Tap(search, "searchButton");
    game->Tap(game->WaitFor<SocialUserCellUiView>(), "acceptButton");
    game->WaitUntil([this] { return Bob().Friends.GetIncomingRequests().size() == 1; }, "the request");
    game->PressBack();

    // The list of sent requests shows Bob, and can withdraw the request.
    game->Tap("Requests");
    game->WaitFor<Views::FriendRequestsStateUiView>();
    game->Tap(Need(TryGetRow(*game, "Bob")), "denyButton");
    game->WaitUntil([this] { return Bob().Friends.GetIncomingRequests().empty(); }, "the end of the request");
    EXPECT_FALSE(TryGetRow(*game, "Bob"));
}

TEST_F(FriendsTest, RecentOpponentsCanBeAddedWithoutASearch)
{
    Player().Social->RecentOpponentsSocialIds.Add(bob->Id());
    OpenFriendList();
    game->Tap("Add");
    game->Tap(game->WaitFor<SocialUserCellUiView>(), "acceptButton");
    game->WaitUntil([this] { return Bob().Friends.GetIncomingRequests().size() == 1; }, "the request");
}

TEST_F(FriendsTest, AnOpponentCanBeAddedAfterABattle)
{
    const auto parameters = NewParameters("classic");
    const Opponents opponents = NewOpponents(1);
    opponents[0]->SocialId = bob->Id();
    Start(parameters, opponents);
    GoOnUntil("BattleOverState");
    game->Tap("Add friend");
    game->WaitUntil([this] { return Bob().Friends.GetIncomingRequests().size() == 1; }, "the request");
    EXPECT_TRUE(game->Shows("Request sent"));
}

TEST_F(FriendsTest, ARequestFromTheProfileIsMarkedInTheSearch)
{
    OpenFriendList();
    game->Tap("Add");
    const auto& search = game->WaitFor<Views::SearchPanelUiView>();
    game->Type("bob");
    game->Tap(search, "searchButton");
    const auto isMarked = [this]
    {
        const auto& row = game->WaitFor<SocialUserCellUiView>();
        return row.property("checkmark").value<Host::SceneObject*>()->IsActive();
    };
    EXPECT_FALSE(isMarked());

    game->Tap(*game->Find<SocialUserCellUiView>(), "viewUserButton");
    game->Tap("Add friend");
    game->PressBack();
    game->WaitUntilGone<Views::PlayerProfileActionsUiView>();
    EXPECT_TRUE(isMarked());
}

TEST_F(FriendsTest, ARequestCanBeAnsweredOnTheProfile)
{
    const auto openProfileWithRequest = [this]
    {
        Bob().Friends.CreateFriendshipRequest(PlayerId());
        Pass(1);
        OpenProfile(*game, bob->Id());
    };
    openProfileWithRequest();
    game->Tap("Decline request");
    game->Tap("Decline"); // confirms
    game->WaitUntil([this] { return Bob().Friends.GetOutgoingRequests().empty(); }, "the refusal");
    game->PressBack();

    openProfileWithRequest();
    game->Tap("Accept request");
    game->WaitUntil([this] { return Bob().Friends.GetFriendsList().size() == 1; }, "the friendship");
}

TEST_F(FriendsTest, AFriendshipCanEndAndBeginAgainOnTheProfile)
{
    BefriendBob();
    ASSERT_EQ(Bob().Friends.GetFriendsList().size(), 1u);
    OpenProfile(*game, bob->Id());
    game->Tap("Remove friend");
    game->Tap("Remove"); // confirms
    game->WaitUntil([this] { return Bob().Friends.GetFriendsList().empty(); }, "the end of the friendship");

    // The player withdraws the first new request, and asks again.
    const auto countRequestsAfter = [this](const char* button)
    {
        game->Tap(button);
        Pass(3); // After each tap, the buttons are locked for two seconds.
        return Bob().Friends.GetIncomingRequests().size();
    };
    EXPECT_EQ(countRequestsAfter("Add friend"), 1u);
    EXPECT_EQ(countRequestsAfter("Cancel request"), 0u);
    EXPECT_EQ(countRequestsAfter("Add friend"), 1u);
    Bob().Friends.AcceptRequest(PlayerId());
    game->WaitUntil([this] { return Social().Friends.GetFriendsList().size() == 1; }, "the new friendship");
}

TEST_F(FriendsTest, AGeneralManagesAMembershipOnTheProfile)
{
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Wolves";
    guild.ApplicationType = Networking::GuildApplicationType::RequiresApproval;
    Spawn(Social().Guilds.CreateGuildAsync(guild)); // The player becomes the general.
    Pass(2);
    const std::string guildId = Social().Guilds.GetGuild()->BaseInfo->GuildId;
    const auto isBobInvited = [&] { return Bob().Guilds.HasGuildInvitation(guildId); };

    // With a double tap on Bob's row, the first tap opens his profile, and the second one hits the new button.
    const auto& invite = *OpenProfile(*game, bob->Id()).property("inviteButton").value<Views::ButtonComponent*>();
    game->WaitUntil([&] { return invite.isVisible(); }, "the button");
    game->test.Tap(invite);
    Pass(3);
    EXPECT_FALSE(isBobInvited()) << "A tap that comes too early must not invite.";

    game->Tap("Invite to guild");
    Pass(3);
    EXPECT_TRUE(isBobInvited());
    game->Tap("Cancel invitation");
    game->PressBack();
    Pass(2);
    EXPECT_FALSE(isBobInvited());

    // Without an invitation, Bob can only ask to join.
    Spawn(Bob().Guilds.JoinGuild(guildId));
    Pass(2);
    EXPECT_FALSE(Bob().Guilds.GetGuild());
    game->Tap(OpenProfile(*game, bob->Id()), "acceptButton");
    Pass(2);
    EXPECT_TRUE(Bob().Guilds.GetGuild());

    game->Tap("Remove from guild");
    game->Tap("Remove"); // confirms
    Pass(2);
    EXPECT_FALSE(Bob().Guilds.GetGuild());
    EXPECT_EQ(Screen(), "PlayerProfileStatsState");
}

TEST_F(FriendsTest, AFriendCanBeChallengedAfterAnUpdate)
{
    const auto challengeBob = [this]
    {
        game->Tap(game->WaitFor<Views::OnlineUserCellUiView>(), "battleButton");
        Pass(1);
    };
    StoreBackup(*game, "Bob", /*version=*/"1.9.0"); // too old for a battle against the player
    BefriendBob();
    OpenFriendList();
    StoreBackup(*game, "Bob", Host::BuildSettings::Current().version); // Bob has updated his game.

    challengeBob();
    EXPECT_EQ(Screen(), "MessageBoxState") << "The friend list still contains Bob's old version.";
    game->PressBack();
    challengeBob();
    EXPECT_EQ(Screen(), "FriendlyChallengeSelectionState")
        << "With the message, the game has fetched Bob's new version.";
}

TEST_F(FriendsTest, AnUnansweredSearchShowsAMessage)
{
    OpenFriendList();
    game->Tap("Add");
    const auto& search = game->WaitFor<Views::SearchPanelUiView>();
    game->Type("bob");
    game->Http().onSent = [](const std::string& path, LocalServer::Trouble& trouble)
    { trouble.delay = TimeSpan::FromMinutes(path.ends_with("/search/bob") ? 5 : 0); };
    game->Tap(search, "searchButton");
    game->WaitUntil([this] { return game->Shows("No connection. Please try again."); }, "the message");
}

// The test's device has no dialog for sharing.
TEST_F(FriendsTest, InviteButtonCopiesTheInvitation)
{
    game->Push(Controllers::NewAddFriendState);
    game->Tap(game->WaitFor<Views::AddFriendStateUiView>(), "inviteFriendButton");
    const auto& toast = game->WaitFor<Views::PopupNotificationsUiView>();
    EXPECT_EQ(toast.property("messageText").value<Host::TextComponent*>()->Text(),
        "Invitation copied. Paste it into a chat with your friends.");
    const std::string copied = game->test.platform.device->PasteText();
    EXPECT_TRUE(copied.starts_with("Play Bravadon with me: http")) << copied;
}

TEST_F(FriendsTest, AnInvitedPlayerIsAnnouncedAndRewardedOnce)
{
    // Bob has installed the game with the invitation link of the player.
    Spawn(Bob().Invites.AcknowledgeLinkReceipt(Social().SocialUser.GetConfig()->ShareInviteUrl, /*isNewUser=*/true));
    Pass(2);
    game->Tap("Friends");
    game->WaitForScreen("MessageBoxState"); // announces Bob
    game->PressBack();
    EXPECT_EQ(Screen(), "FriendListState") << "The message must not appear again.";
    EXPECT_EQ(Player().Social->ProcessedFriendReferralIds.size(), 1u);

    // The first reward needs one invited player, the second reward needs two. The player taps all rewards twice.
    game->Tap("Add");
    game->WaitFor<Views::FriendReferralCell>();
    for (int again = 0; again < 2; ++again)
        for (const auto* reward : game->FindAll<Views::FriendReferralCell>())
            game->Tap(*reward);
    EXPECT_EQ(Player().Social->FriendReferralsClaimed, 1) << "Only Bob has used the link.";
    const auto checkMarks = std::ranges::count_if(game->FindAll<Views::FriendReferralCell>(), [](const QObject* reward)
        { return reward->property("checkmarkImage").value<Host::SceneObject*>()->IsActive(); });
    EXPECT_EQ(checkMarks, 1) << "Only the claimed reward has a check mark.";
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
    game->Tap("Try again");
    Pass(4);
    EXPECT_EQ(Screen(), "FriendListState");

    loseConnection();
    game->PressBack();
    Pass(4);
    EXPECT_EQ(Screen(), "HomeState");
}

TEST_F(FriendsTest, WithoutAConnectionNoFriendIsRemoved)
{
    BefriendBob();
    OpenProfile(*game, bob->Id());
    game->Tap("Remove friend");
    game->WaitFor<Views::RemoveFriendPopupStateUiView>();
    game->Http().reachability = Host::Reachability::None;
    game->WaitUntil([this] { return !Social().IsSocialAvailable(); }, "the end of the connection");
    game->Tap("Remove"); // confirms
    game->WaitUntil([this] { return game->Shows("No connection. Please try again."); }, "the message");
    EXPECT_EQ(Social().Friends.GetFriendsList().size(), 1u);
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
    game->Tap("Try again");
    Pass(4);
    EXPECT_EQ(Screen(), "FriendListState");
    EXPECT_EQ(game->Http().socketsOpened, socketsOpened) << "The game has connected again by itself before the tap.";
}

// A crash or a reported error would fail this test.
TEST_F(FriendsTest, TheGameCanBeClosedDuringASlowRequest)
{
    const auto openFriendsOnSlowServer = [this]
    {
        game->WaitUntil([this] { return Social().IsSocialAvailable(); }, "the connection");
        OpenFriendList();
        game->Server().trouble.delay = TimeSpan::FromSeconds(5);
    };
    const auto closeAndStartAgain = [this](const char* request)
    {
        SCOPED_TRACE(request);
        Pass(0.5); // The request has been sent, but not answered.
        StartAgain(game->Close());
        Screen(); // waits until the game has started
    };
    bob.reset(); // Bob uses the server of the game, which ends with the game.

    openFriendsOnSlowServer();
    game->Tap("Add");
    const auto& search = game->WaitFor<Views::SearchPanelUiView>();
    game->Type("bob");
    game->Tap(search, "searchButton");
    closeAndStartAgain("searching a player");

    openFriendsOnSlowServer();
    Networking::CreateUpdateGuildParams guild;
    guild.Name = "Wolves";
    Spawn(Social().Guilds.CreateGuildAsync(guild));
    closeAndStartAgain("founding a guild");

    openFriendsOnSlowServer();
    Social().Reload();
    closeAndStartAgain("loading all social data again");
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
