#include "LocalServer/Testing/LiveGameTest.h"
#include "Tools.Content/AuthoredGame.h"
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

    Event<> configured;
    Native::ShareLinkPlugin shareLink;
    std::optional<SocialContext> social{std::in_place,
        SocialContext::Surroundings{application, user, configured, shareLink, ClientInfo()},
        [this](const auto&, const auto&) { return MakeMock(); }};
    LocalMockApiHandler& mock = *social->LocalMockApi();
};

TEST_F(LocalMockTest, NamesDecideWhoPeopleAreAndNobodyHasATwin)
{
    EXPECT_EQ(SocialDataMocker::HashName("USER-0"), -226534244);
    EXPECT_EQ(SocialDataMocker::InventUser(application.Catalogs, "USER-0")->SocialId, "390286");
    const auto& members = mock.GuildsMocker.MockedGuilds[0]->Members;
    EXPECT_EQ(std::vector({members[0]->SeasonCrowns, members[1]->SeasonCrowns, members[2]->SeasonCrowns}),
        std::vector({457, 156, 485}));

    std::set<std::string> ids;
    for (const SocialDataMocker::User& person : mock.SocialMocker.MockUsers)
        EXPECT_TRUE(ids.insert(person->SocialId).second) << person->Name();
    EXPECT_EQ(mock.SocialMocker.MockUsers.size(), 221u);

    ASSERT_TRUE(social->AreGuildsAvailable());
    EXPECT_EQ(social->Friends.GetFriendsList().front()->User->Name(), "Ann");
    EXPECT_EQ(Get(mock.SearchUser("USER-1")).size(), 11u);
    EXPECT_EQ(Get(mock.SearchUser("user-1")).front()->Name(), "user-1");
}

TEST_F(LocalMockTest, AFoundedGuildHasMembersAChatAFortressAndABoard)
{
    CreateUpdateGuildParams guild;
    guild.Name = "Wolves";
    mock.NetworkSimulationMode = LocalMockNetworkSimulationMode::Horrible;
    EXPECT_FALSE(Get(social->Guilds.CreateGuildAsync(guild)).DidServerRespond());
    EXPECT_FALSE(mock.GuildsMocker.IsUserInGuild());

    mock.NetworkSimulationMode = LocalMockNetworkSimulationMode::InstantNoErrors;
    EXPECT_EQ(social->Guilds.CreateGuildAsync(guild).Result().Response->Data->Members.size(), 11u);
    Advance(1);
    social->ChatDataProvider.SendTextMessage("Hello");
    const auto& chat = social->ChatDataProvider.GetMessageHistory();
    ASSERT_EQ(chat.size(), 24u);
    EXPECT_TRUE(std::ranges::all_of(chat, [](const ChatData& line) { return line.Text || line.Status; }));
    EXPECT_EQ(chat.back().ChatUserData->RoleId, "general");

    mock.MockGiveCrownsToPlayer(5000);
    const auto board = Get(mock.FetchGuildLeaderboard(ISocialBackendHandler::Board::WeeklySplit, 0, 0))->Data;
    EXPECT_EQ(board->TopGuilds.front()->Name, "Wolves");
    EXPECT_EQ(board->LeaderboardSize(), 8);

    const auto fortress = Get(mock.GetFortressInfo("20"));
    for (const auto& [runes, level] : {std::pair(199, 1), {200, 2}, {899, 3}, {1400, 5}, {499, 2}})
        EXPECT_EQ(
            Get(mock.SendFortressDonation(runes - fortress->CurrentUpgradeRunes))->FortressInfo->CurrentLevel, level);
    for (const auto& [tier, runes] : {std::pair(std::optional<int>(), 500), {std::optional(1), 300}})
        EXPECT_EQ(Get(mock.SendArtifactContribution("Prism", runes))->GuildArtifacts.back()->CurrentTier, tier);

    Get(social->Guilds.LeaveGuildAsync());
    EXPECT_THROW(Get(mock.GetArmoryInfo()), ApiRequestException);
}

TEST_F(LocalMockTest, NobodyInAFoundedGuildHasATwin)
{
    mock.NetworkSimulationMode = LocalMockNetworkSimulationMode::InstantNoErrors;
    for (int founded = 0; founded < 20; ++founded)
    {
        Get(mock.CreateGuild({}));
        Get(mock.LeaveGuild());
    }
    std::set<std::string> ids;
    for (const SocialDataMocker::User& person : mock.SocialMocker.MockUsers)
        EXPECT_TRUE(ids.insert(person->SocialId).second) << person->Name();
}

TEST_F(LocalMockTest, AnInvitedPlayerWhoAcceptsTheOwnApplicationIsAMemberOnce)
{
    const auto invitation = mock.GuildsMocker.GuildPlayerMembershipInfo->IncomingGuildInvites.front();
    const int members = invitation->Guild->MemberCount;
    EXPECT_TRUE(Get(mock.JoinGuild(invitation->Guild->GuildId))->IsSuccess());
    EXPECT_TRUE(Get(mock.AcceptJoinRequest("123"))->IsSuccess());
    EXPECT_EQ(invitation->Guild->MemberCount, members + 1);
}

TEST_F(LocalMockTest, AChallengeIsAcceptedAndDrawsCountForNobody)
{
    const auto rules = New<SocialTournamentParams>();
    rules->NumberOfRounds = 3;
    social->Challenges.CreateChallengeRequest("anybody", rules);
    Advance(1.1);
    const auto tournament = social->Challenges.GetActiveTournament();
    tournament->FinishChampionPoolSelection();
    using enum Data::BattleResult;
    for (const Data::BattleResult result : {Won, Draw, Lost, Won})
    {
        Advance(3.1);
        ASSERT_EQ(tournament->State(), SocialTournamentState::Placement);
        tournament->FinishArmyPlacement(New<ArmySchema>());
        Advance(3.1);
        tournament->FinishBattle(result);
    }
    Advance(3.1);
    EXPECT_EQ(tournament->State(), SocialTournamentState::Ended);

    social->LocalMockMessages()->GenerateMockChallengeRequest("123", 5);
    social.reset(); // The challenge request has not arrived yet.
    Advance(11);
}

}

}
