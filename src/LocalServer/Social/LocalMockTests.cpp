#include "LocalServer/Testing/LiveGameTest.h"
#include "Tools.Content/AuthoredGame.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockApiHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Mocks/LocalMockMessageHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Native/NativePlugins.h"

#include <set>

// These tests are in this module because the mock backend needs the authored content.
namespace Tovrask::Bravadon::Logic
{

namespace
{

using namespace Networking;

class LocalMockTest : public LocalServer::Testing::LiveGameTest
{
protected:
    LocalMockTest()
    {
        social->Reload();
        Advance(1);
    }

    SocialBackend MakeMock()
    {
        const Record& schedule = Content::AuthoredObject(GuildBlacksmithDataMocker::ScheduleAsset);
        return SocialBackend::LocalMock(
            application, user, Clone(As<const GuildBlacksmithDataMocker::Schedule>(&schedule)));
    }

    auto RequestNewGuild(const std::string& name = "Wolves")
    {
        CreateUpdateGuildParams guild;
        guild.Name = name;
        return social->Guilds.CreateGuildAsync(guild);
    }

    void FoundGuild(const std::string& name = "Wolves")
    {
        mock.NetworkSimulationMode = LocalMockNetworkSimulationMode::InstantNoErrors;
        const auto request = RequestNewGuild(name);
        ASSERT_TRUE(request.IsComplete()) << "In this mode, the backend answers at once.";
        ASSERT_TRUE(mock.GuildsMocker.IsUserInGuild());
        Advance(1);
    }

    void ExpectUniqueUsers() const
    {
        std::set<std::string> ids;
        for (const SocialDataMocker::User& person : mock.SocialMocker.MockUsers)
            EXPECT_TRUE(ids.insert(person->SocialId).second) << person->Name();
    }

    Event<> configured;
    Native::ShareLinkPlugin shareLink;
    std::optional<SocialContext> social{std::in_place,
        SocialContext::Surroundings{application, user, configured, shareLink, ClientInfo()},
        [this](const auto&, const auto&) { return MakeMock(); }};
    LocalMockApiHandler& mock = *social->LocalMockApi();
};

// These values come from an earlier run. Each run must invent the same users, on every device.
TEST_F(LocalMockTest, TheSameNameAlwaysGivesTheSameUser)
{
    EXPECT_EQ(SocialDataMocker::HashName("USER-0"), -226534244);
    EXPECT_EQ(SocialDataMocker::InventUser(application.Catalogs, "USER-0")->SocialId, "390286");
}

// The members are drawn with fixed seeds. These crowns come from an earlier run.
TEST_F(LocalMockTest, GuildMembersAreTheSameInEachRun)
{
    const auto& members = mock.GuildsMocker.MockedGuilds[0]->Members;
    EXPECT_EQ(members[0]->SeasonCrowns, 457);
    EXPECT_EQ(members[1]->SeasonCrowns, 156);
    EXPECT_EQ(members[2]->SeasonCrowns, 485);
}

TEST_F(LocalMockTest, EachUserHasADifferentId)
{
    EXPECT_EQ(mock.SocialMocker.MockUsers.size(), 30u + 20 * 3 + 131)
        << "30 friends, three applicants for each of the 20 guilds, and the members of these guilds";
    ExpectUniqueUsers();
}

TEST_F(LocalMockTest, NewGuildsHaveNewMembers)
{
    const size_t usersBefore = mock.SocialMocker.MockUsers.size();
    for (int number = 1; number <= 20; ++number)
    {
        FoundGuild("Wolves " + std::to_string(number));
        Get(mock.LeaveGuild());
    }
    EXPECT_EQ(mock.SocialMocker.MockUsers.size(), usersBefore + 20 * (10 + 10))
        << "ten members and ten applicants each";
    ExpectUniqueUsers();
}

// The mock backend invents 30 friends. Then the backend gives the player's name and id to the first friend.
TEST_F(LocalMockTest, ThePlayerReplacesTheFirstInventedFriend)
{
    const auto& friends = social->Friends.GetFriendsList();
    ASSERT_EQ(friends.size(), 30u);
    EXPECT_EQ(friends.front()->User->Name(), player->User->Name);
    EXPECT_EQ(friends.front()->User->SocialId, social->Identity.SocialId());
}

TEST_F(LocalMockTest, ASearchFindsNamesThatContainTheText)
{
    EXPECT_EQ(Get(mock.SearchUser("USER-1")).size(), 11u)
        << "Of the friends USER-0 to USER-29, these are USER-1, and USER-10 to USER-19.";
}

TEST_F(LocalMockTest, ASearchInventsAMissingUser)
{
    // There is a USER-1, but the search distinguishes capital and small letters.
    EXPECT_EQ(Get(mock.SearchUser("user-1")).front()->Name(), "user-1");
}

TEST_F(LocalMockTest, AFailedRequestFoundsNoGuild)
{
    mock.NetworkSimulationMode = LocalMockNetworkSimulationMode::Horrible; // All requests fail.
    EXPECT_FALSE(Get(RequestNewGuild()).DidServerRespond());
    EXPECT_FALSE(mock.GuildsMocker.IsUserInGuild());
}

TEST_F(LocalMockTest, ANewGuildHasMembersAGeneralAndAChat)
{
    ASSERT_TRUE(social->AreGuildsAvailable());
    FoundGuild();
    EXPECT_EQ(social->Guilds.GetGuild()->Members.size(), 1u + 10) << "the player and ten invented members";

    const auto& chat = social->ChatDataProvider.GetMessageHistory();
    const size_t inventedLines = chat.size();
    EXPECT_EQ(inventedLines, 23u) << "A guild with at least nine members gets all lines of the invented history.";
    social->ChatDataProvider.SendTextMessage("Hello");
    ASSERT_EQ(chat.size(), inventedLines + 1) << "The new text is in the chat.";
    EXPECT_TRUE(std::ranges::all_of(chat, [](const ChatData& line) { return line.Text || line.Status; }));
    EXPECT_EQ(chat.back().ChatUserData->RoleId, "general") << "The founder of a guild is its general.";
}

TEST_F(LocalMockTest, AGuildWithManyCrownsLeadsTheLeaderboard)
{
    FoundGuild();
    mock.MockGiveCrownsToPlayer(5000); // more than any other guild has
    const auto board =
        Get(mock.FetchGuildLeaderboard(ISocialBackendHandler::Board::WeeklySplit, /*season=*/0, /*week=*/0))->Data;
    EXPECT_EQ(board->TopGuilds.front()->Name, "Wolves");
    EXPECT_EQ(board->LeaderboardSize(), 1 + 7) << "the guild and seven rivals";
}

TEST_F(LocalMockTest, DonationsIncreaseTheLevelOfTheFortress)
{
    FoundGuild();
    const auto fortress = Get(mock.GetFortressInfo(mock.GuildsMocker.GetCurrentUserGuildId()));
    const std::pair<int, int> levelsByRunes[] = {
        {199, 1}, {200, 2},  // The second level costs 200 runes.
        {899, 3}, {900, 4},  // The next two levels cost 300 and 400 runes more.
        {1400, 5}, {499, 2}, // A negative donation lowers the level.
    };
    for (const auto& [runes, level] : levelsByRunes)
    {
        const int donation = runes - fortress->CurrentUpgradeRunes;
        EXPECT_EQ(Get(mock.SendFortressDonation(donation))->FortressInfo->CurrentLevel, level) << runes;
    }
}

TEST_F(LocalMockTest, ContributionsIncreaseTheTierOfAnArtifact)
{
    FoundGuild();
    const auto contribute = [this](int runes)
    { return Get(mock.SendArtifactContribution("Prism", runes))->GuildArtifacts.back()->CurrentTier; };
    EXPECT_EQ(contribute(500), std::nullopt) << "The first contribution only adds the artifact to the armory.";
    EXPECT_EQ(contribute(300), 1) << "The first tier costs 300 runes.";
}

TEST_F(LocalMockTest, APlayerWithoutAGuildHasNoArmory)
{
    FoundGuild();
    Get(social->Guilds.LeaveGuildAsync());
    EXPECT_THROW(Get(mock.GetArmoryInfo()), ApiRequestException);
}

TEST_F(LocalMockTest, AnAcceptedMemberIsCountedOnce)
{
    const auto invitation = mock.GuildsMocker.GuildPlayerMembershipInfo->IncomingGuildInvites.front();
    const int members = invitation->Guild->MemberCount;
    EXPECT_TRUE(Get(mock.JoinGuild(invitation->Guild->GuildId))->IsSuccess());
    EXPECT_EQ(invitation->Guild->MemberCount, members + 1);
    // Joining has also sent an application to the guild. Accepting it must not add the player again.
    EXPECT_TRUE(Get(mock.AcceptJoinRequest(social->Identity.SocialId()))->IsSuccess());
    EXPECT_EQ(invitation->Guild->MemberCount, members + 1);
}

TEST_F(LocalMockTest, ADrawCountsForNoPlayer)
{
    const auto rules = New<SocialTournamentParams>();
    rules->NumberOfRounds = 3; // Two victories are needed.
    social->Challenges.CreateChallengeRequest("anybody", rules);
    Advance(1.1);                  // The mock backend accepts the challenge after a second.
    const double answerTime = 3.1; // The mock opponent finishes each step within three seconds.
    const auto tournament = social->Challenges.GetActiveTournament();
    tournament->FinishChampionPoolSelection();
    using enum Data::BattleResult;
    for (const Data::BattleResult result : {Won, Draw, Lost, Won})
    {
        Advance(answerTime);
        ASSERT_EQ(tournament->State(), SocialTournamentState::Placement) << "No player has won two battles yet.";
        tournament->FinishArmyPlacement(New<ArmySchema>());
        Advance(answerTime);
        tournament->FinishBattle(result);
    }
    Advance(answerTime);
    EXPECT_EQ(tournament->State(), SocialTournamentState::Ended);
}

// The test must not crash when the challenge is due.
TEST_F(LocalMockTest, AChallengeMayArriveAfterTheEndOfTheGame)
{
    social->LocalMockMessages()->GenerateMockChallengeRequest(social->Identity.SocialId(), /*delayInSeconds=*/5);
    social.reset();
    Advance(11); // The challenge was due after five seconds.
}

}

}
