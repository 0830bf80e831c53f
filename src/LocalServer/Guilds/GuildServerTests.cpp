#include "LocalServer/GuildSeason/GuildSeasons.h"
#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Players/InventedPlayers.h"
#include "LocalServer/Testing/ServerControls.h"
#include "LocalServer/Testing/ServerTest.h"
#include "LocalServer/Testing/SocialDevice.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildsSeasonHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSmithy/GuildsBlacksmithHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"

#include <deque>

namespace LocalServer
{

namespace
{

using namespace Base;
using namespace Tovrask::Bravadon::Data;
using namespace Wire;
using Joining = GuildJoinRequestResultType;

// Ann and Bob are real players. The server has invented all other players, and acts for them.
class GuildServerTest : public Testing::ServerTest
{
protected:
    // Guilds of invented players.
    static constexpr const char* OpenGuild = "1";
    static constexpr const char* FullGuild = "2";
    static constexpr const char* DemandingGuild = "3"; // requires more prestige than Ann and Bob have
    static constexpr const char* InviteOnlyGuild = "5";
    static constexpr const char* ApprovalGuild = "8";

    static constexpr int CrownsOfAWin = 15 + 5; // for the first place, and for half of the health

    GuildServerTest() { Advance(1); } // Both devices connect.

    Joining Join(Testing::SocialDevice& device, const std::string& guildId)
    {
        return Get(device->Guilds.JoinGuild(guildId)).Response->ResultType();
    }

    // Ann founds a guild.
    Ref<GuildCreateUpdateRequestResult> FoundGuild(const std::string& name, GuildApplicationType type)
    {
        CreateUpdateGuildParams guild;
        guild.Name = name;
        guild.ApplicationType = type;
        return Get(ann->Guilds.CreateGuildAsync(guild)).Response;
    }

    // Ann founds the guild "Wolves". Returns its id.
    std::string FoundWolves(GuildApplicationType type = GuildApplicationType::FreeToJoin)
    {
        return FoundGuild("Wolves", type)->Data->BaseInfo->GuildId;
    }

    // Invented players join Ann's guild, one every 20 seconds.
    void WaitForInventedMembers()
    {
        Advance(70);
        EXPECT_EQ(ann->Guilds.GetGuild()->Members.size(), 1u + 3);
    }

    std::string FoundWolvesWithBob()
    {
        const std::string guildId = FoundWolves();
        EXPECT_EQ(Join(bob, guildId), Joining::Success);
        Advance(1);
        return guildId;
    }

    // Ann wins a guild tournament with half of her health left. Returns the crowns that she gets.
    int Win(const std::string& tournamentId)
    {
        const auto snapshot =
            ReadJson<BravadonSnapshotSchema>(R"({"TournamentMode": "classic", "TournamentPlacement": 1,
            "TournamentRemainingHealthRatio": 0.5, "BoardWidth": 5, "BoardHeight": 8, "Battles": [{"Army": {"Hero": {"Id": "EmpireHero", "Level": 1},
            "Champions": [{"Id": "EmpireKnight", "Level": 1, "PositionX": 0, "PositionY": 0}]}}]})",
                {.memberNames = true});
        snapshot->TournamentId = tournamentId;
        ApiClient device(ann.clientInfo, true);
        const auto crowns =
            Get(device.PostAsync<BravadonGuildResponseSchema>({.Endpoint = GamePath + "v1/snapshot/guild"}, *snapshot));
        Advance(2);
        return crowns->PlacementPoints + crowns->VictoryBonusPoints;
    }

    Testing::SocialDevice ann{*server, "Ann", /*prestige=*/900};
    Testing::SocialDevice bob{*server, "Bob", /*prestige=*/900};
};

TEST_F(GuildServerTest, JoiningCanBeRefused)
{
    const std::pair<const char*, Joining> refusals[] = {
        {FullGuild, Joining::GuildIsFull},
        {InviteOnlyGuild, Joining::GuildIsInviteOnly},
        {DemandingGuild, Joining::UnknownError}, // There is no special result for this case.
        {"../1", Joining::GuildDoesNotExist},
    };
    for (const auto& [guildId, refusal] : refusals)
        EXPECT_EQ(Join(ann, guildId), refusal) << guildId;
}

TEST_F(GuildServerTest, APlayerCanJoinAndLeaveAllOpenGuilds)
{
    const auto open = Get(ann->Guilds.SearchGuilds(SearchGuildParams{.OnlyCanJoin = true})).Response;
    ASSERT_GE(open.size(), 5u);
    for (const Ref<GuildInfoBase>& guild : open)
    {
        EXPECT_EQ(Join(ann, guild->GuildId), Joining::Success);
        const bool isFreeToJoin = guild->ApplicationType == GuildApplicationType::FreeToJoin;
        Advance(isFreeToJoin ? 0.5 : 8); // Other guilds accept an applicant after six seconds.
        ASSERT_TRUE(ann->Guilds.GetGuild()) << guild->GuildId;
        EXPECT_EQ(Join(ann, OpenGuild), Joining::AlreadyMemberOfGuild);

        ann.user.CurrentPlayer()->Tournaments.Add(
            New<TournamentData>("", New<TournamentParametersData>("classicGuild", "")));
        EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
        Advance(0.5);
        EXPECT_FALSE(ann->Guilds.HasUserBeenKicked());
        EXPECT_FALSE(ann.user.CurrentPlayer()->IsInTournament()) << "She no longer fights for the guild.";
    }
}

TEST_F(GuildServerTest, AnIdleMemberSendsNoRequests)
{
    Join(ann, OpenGuild);
    Advance(15); // Meanwhile, another member greets her.
    const auto countAllRequests = [&] { return http.CountRequests(""); };
    const int requests = countAllRequests();
    const int sockets = http.socketsOpened;
    Advance(60);
    EXPECT_EQ(countAllRequests(), requests);
    EXPECT_EQ(http.socketsOpened, sockets);
}

TEST_F(GuildServerTest, AMemberStaysInTheGuildAfterARestart)
{
    Join(ann, OpenGuild);
    Advance(15); // Meanwhile, another member greets her.
    RestartServer();
    ann->Reload();
    Advance(2);
    EXPECT_EQ(ann->Guilds.GetGuild()->Members.front()->UserName, server->Feature<InventedPlayers>().all[0].name)
        << "The first guild must still have the same members.";
    EXPECT_FALSE(ann->Guilds.HasUserBeenKicked());
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().size(), 6u + 1 + 1)
        << "Small talk, a message about the new member, and a greeting.";
}

TEST_F(GuildServerTest, AGuildSurvivesStorageErrors)
{
    serverFiles.isFull = true;
    const std::string guildId = FoundWolves();
    serverFiles.isFull = false;
    const auto guildAfterRestart = [&]
    {
        RestartServer();
        const StoredGuild* guild = server->Feature<GuildRegister>().GuildOf(ann.Id());
        return guild ? guild->Id() : "none";
    };
    EXPECT_EQ(guildAfterRestart(), guildId) << "The disk was full when the guild was founded.";

    for (const char* file : {"server/guilds.json", "server/social.json"})
    {
        std::string& text = serverFiles.files.at(file);
        text[text.rfind(ann.Id())] ^= 1;
        EXPECT_EQ(guildAfterRestart(), guildId) << "One letter was damaged in " << file;

        bool hasFailed = false;
        serverFiles.onUse = [&](Host::Testing::FileUse, std::string_view path)
        {
            if (path == file && !std::exchange(hasFailed, true))
                throw IoException("bad sector");
        };
        EXPECT_EQ(guildAfterRestart(), guildId) << "The first access to this file failed: " << file;
        serverFiles.onUse = nullptr;
    }
}

TEST_F(GuildServerTest, KillingTheGameLeavesNoEmptyGuild)
{
    // When Ann founds a guild, the server also deletes her application and her invitation.
    ASSERT_EQ(Join(ann, ApprovalGuild), Joining::Success);
    Join(bob, OpenGuild);
    Advance(1);
    EXPECT_TRUE(Get(bob->Guilds.InvitePlayer(ann.Id())).IsSuccess());

    std::vector<Host::Testing::MemoryFiles> disks; // a copy after each write
    serverFiles.onWritten = [&](const Host::Testing::MemoryFiles& disk, std::string_view)
    { disks.emplace_back().files = disk.files; };
    FoundWolves();
    serverFiles.onWritten = nullptr;
    ASSERT_GT(disks.size(), 2u);
    for (const Host::Testing::MemoryFiles& disk : disks)
    {
        serverFiles = disk;
        RestartServer();
        for (const Ref<StoredGuild>& guild : server->Feature<GuildRegister>().All())
            EXPECT_FALSE(guild->Info->Members.empty()) << guild->Id();
    }
}

TEST_F(GuildServerTest, AGuildLastsUntilItsLastMemberLeaves)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    Join(bob, guildId);
    Advance(45);
    EXPECT_EQ(ann->Guilds.GetCachedJoinRequests().size(), 3u) << "Bob and two invented players.";
    EXPECT_TRUE(Get(ann->Guilds.AcceptJoinRequest(bob.Id())).IsSuccess());
    Advance(1);

    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);
    EXPECT_EQ(bob->Guilds.GetPlayerGuildMemberData()->RoleId, "general") << "Bob must lead the guild now.";
    EXPECT_TRUE(ann->Guilds.GetCachedJoinRequests().empty())
        << "These requests were sent to a guild that she has left.";
    EXPECT_THROW(Get(ann->ApiHandler.GetChatMessagesData(guildId)), ApiRequestException)
        << "Only members can read the chat.";

    Get(bob->Guilds.LeaveGuildAsync());
    EXPECT_FALSE(server->Feature<GuildRegister>().TryGet(guildId));
}

TEST_F(GuildServerTest, AnInvitedPlayerNeedsNoApproval)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    EXPECT_TRUE(Get(ann->Guilds.InvitePlayer(bob.Id())).IsSuccess());
    EXPECT_EQ(Join(bob, guildId), Joining::Success);
    EXPECT_TRUE(bob->Guilds.GetGuild());
}

TEST_F(GuildServerTest, AKickedMemberCannotReturnAtOnce)
{
    const std::string guildId = FoundWolvesWithBob();
    EXPECT_FALSE(Get(bob->Guilds.KickMember(ann.Id())).IsSuccess()) << "Only the general can kick members.";
    EXPECT_TRUE(Get(ann->Guilds.KickMember(bob.Id())).IsSuccess());
    Advance(1);
    EXPECT_TRUE(bob->Guilds.HasUserBeenKicked());
    EXPECT_EQ(Join(bob, guildId), Joining::GuildJoinCooldown);
}

TEST_F(GuildServerTest, AChatMessageHasAtMost200Letters)
{
    FoundWolvesWithBob();
    bob->ChatDataProvider.SendTextMessage("<b>hello</b>");
    bob->ChatDataProvider.SendTextMessage(std::string(201, 'x'));
    Advance(1);
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().Text->Text, "<b>hello</b>")
        << "The message with 201 letters must not arrive.";
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().ChatUserData->UserName, "Bob");
}

TEST_F(GuildServerTest, InventedPlayersLeaveRoomForConnectedPlayers)
{
    // A guild has ten places: for Ann, for Bob, and for eight classmates.
    std::deque<Testing::SocialDevice> classmates;
    for (int number = 1; number <= 8; ++number)
        classmates.emplace_back(*server, "Max" + std::to_string(number), /*prestige=*/900);
    Advance(1);
    const std::string guildId = FoundWolves();
    Advance(150); // An invented player may join every 20 seconds.
    for (Testing::SocialDevice& classmate : classmates)
        EXPECT_EQ(Join(classmate, guildId), Joining::Success);
}

TEST_F(GuildServerTest, AGuildContinuesWithoutItsFounder)
{
    const std::string guildId = FoundWolves();
    WaitForInventedMembers();
    ann->ChatDataProvider.SendTextMessage("Back soon!");
    Win("a");
    const int crowns = ann->Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns;
    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);

    EXPECT_EQ(Join(bob, guildId), Joining::Success);
    Advance(1);
    EXPECT_EQ(bob->Guilds.GetGuild()->Members.front()->RoleId, "general") << "An invented player must lead the guild.";
    EXPECT_GE(bob->Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns, crowns);
    EXPECT_TRUE(std::ranges::any_of(bob->ChatDataProvider.GetMessageHistory(),
        [](const auto& message) { return message.Text && message.Text->Text == "Back soon!"; }))
        << "The guild must keep its chat.";
}

TEST_F(GuildServerTest, AFounderMayReturnToAnInviteOnlyGuild)
{
    const std::string guildId = FoundWolves();
    WaitForInventedMembers();
    CreateUpdateGuildParams changes;
    changes.Name = "Wolves";
    changes.ApplicationType = GuildApplicationType::InviteOnly;
    ASSERT_TRUE(Get(ann->Guilds.UpdateGuildAsync(changes)).Response->IsSuccess());
    for (int time = 0; time < 2; ++time)
    {
        Get(ann->Guilds.LeaveGuildAsync());
        EXPECT_EQ(Join(bob, guildId), Joining::GuildIsInviteOnly);
        EXPECT_EQ(Join(ann, guildId), Joining::Success);
    }
}

TEST_F(GuildServerTest, InventedMembersHaveUnlockedGuilds)
{
    FoundWolves();
    WaitForInventedMembers();
    for (const Ref<GuildMemberData>& member : ann->Guilds.GetGuild()->Members)
        EXPECT_GE(server->Feature<People>().ProfileOf(member->SocialId)->ProfileData->PrestigePoints, 800)
            << "Guilds are unlocked at 800 points.";
}

TEST_F(GuildServerTest, AMemberWhoseAccountWasLostIsOffline)
{
    EXPECT_EQ(server->Feature<People>().StatusOf("lost")->CurrentActivity, SocialActivityType::Offline);
}

TEST_F(GuildServerTest, TheGuildKeepsTheCrownsOfFormerMembers)
{
    FoundWolves();
    WaitForInventedMembers();
    PassTime(TimeSpan::FromDays(1)); // They win crowns.
    const auto crowns = [&] { return Get(ann->ApiHandler.GetMembershipInfo())->GuildInfo->BaseInfo->SeasonCrowns; };
    const int before = crowns();
    ASSERT_GT(before, 0);
    const auto members = ann->Guilds.GetGuild()->Members;
    for (const Ref<GuildMemberData>& member : members)
        if (member->SocialId != ann.Id())
            EXPECT_TRUE(Get(ann->Guilds.KickMember(member->SocialId)).IsSuccess());
    EXPECT_EQ(crowns(), before);
}

TEST_F(GuildServerTest, AGuildNeedsAVisibleNameOfItsOwn)
{
    using enum GuildCreateUpdateRequestResultType;
    const std::tuple<const char*, std::string, GuildCreateUpdateRequestResultType> cases[] = {
        {"21 letters", std::string(21, 'x'), UnknownError},
        {"zero-width spaces", "\u200b\u200b\u200b", UnknownError},
        {"empty Braille characters", "\u2800\u2800\u2800", UnknownError},
        {"empty Korean letters", "\u3164\u3164\u3164", UnknownError},
        // There is already a guild "Hades". These names look the same.
        {"capital letters", "HADES", GuildNameNotAvailable},
        {"small letters", "hades", GuildNameNotAvailable},
        {"a space at the end", "Hades ", GuildNameNotAvailable},
        {"a space inside", "Ha des", GuildNameNotAvailable},
        {"a zero-width space inside", "Ha\u200bdes", GuildNameNotAvailable},
        {"a Cyrillic a", "H\u0430des", GuildNameNotAvailable},
        {"a Cyrillic H", "\u041dades", GuildNameNotAvailable},
        {"a Cyrillic e and a line break", "Had\u0435s\n", GuildNameNotAvailable},
        {"a new name", "Wölfe & Eulen", Success},
    };
    for (const auto& [reason, name, expected] : cases)
        EXPECT_EQ(FoundGuild(name, GuildApplicationType::FreeToJoin)->ResultType(), expected) << reason;
}

TEST_F(GuildServerTest, SpamDoesNotReplaceOtherChatMessages)
{
    const std::string guildId = FoundWolvesWithBob();
    bob->ChatDataProvider.SendTextMessage("Who fights today?");
    for (int message = 0; message < 300; ++message) // The server stores 200 messages.
        ann->ChatDataProvider.SendTextMessage("spam");
    Advance(1);
    const auto isStored = [&](const char* text)
    {
        return std::ranges::any_of(Get(bob->ApiHandler.GetChatMessagesData(guildId)),
            [=](const auto& message) { return message->Data.find(text) != std::string::npos; });
    };
    EXPECT_TRUE(isStored("Who fights today?"));

    PassTime(TimeSpan::FromMinutes(2));
    ann->ChatDataProvider.SendTextMessage("Sorry.");
    Advance(1);
    EXPECT_TRUE(isStored("Sorry.")) << "After a while, Ann can write again.";
}

TEST_F(GuildServerTest, AnApplicationExpiresAfterTwoWeeks)
{
    const std::string guildId = FoundWolves(GuildApplicationType::RequiresApproval);
    Join(bob, guildId);
    PassTime(TimeSpan::FromDays(14));
    EXPECT_FALSE(Get(bob->ApiHandler.GetMembershipInfo())->PendingJoinGuildRequest());
    EXPECT_FALSE(Get(ann->Guilds.AcceptJoinRequest(bob.Id())).IsSuccess());
    EXPECT_FALSE(server->Feature<GuildRegister>().GuildOf(bob.Id()));
}

TEST_F(GuildServerTest, ATournamentCountsForTheDayItBegan)
{
    Join(ann, OpenGuild);
    const auto search = [&] { server->Feature<GuildSeasons>().NoteSearch(ann.clientInfo.Uid); };
    const DateTime midnight = DateTime::UtcNow().Date().AddDays(1);
    PassTime(midnight - DateTime::UtcNow() - TimeSpan::FromMinutes(5));
    search();
    PassTime(TimeSpan::FromMinutes(10));
    // The game sends the first result twice.
    for (const char* tournamentId : {"from yesterday", "from yesterday", "first", "second", "third"})
    {
        EXPECT_EQ(Win(tournamentId), CrownsOfAWin) << tournamentId;
        search();
    }
    EXPECT_EQ(Win("fourth"), 0) << "Only three tournaments a day win crowns.";
}

TEST_F(GuildServerTest, NewMembersMustFightForTheirSeasonReward)
{
    PassTime(Testing::UntilNextGuildSeason() - TimeSpan::FromMinutes(2));
    ASSERT_EQ(Join(bob, FoundWolves()), Joining::Success);
    Win("a"); // Only Ann fights.
    PassTime(TimeSpan::FromMinutes(3));
    using Board = Tovrask::Bravadon::Logic::ISocialBackendHandler::Board;
    const GuildWeek past{.number = GuildWeek::Current().number - 1};
    for (const Board board : {Board::SeasonResults, Board::WeeklySplitResults})
    {
        SCOPED_TRACE(board == Board::SeasonResults ? "season" : "week");
        EXPECT_TRUE(Get(ann->ApiHandler.FetchGuildLeaderboard(board, past.Season(), past.Index()))->IsSuccess());
        EXPECT_FALSE(Get(bob->ApiHandler.FetchGuildLeaderboard(board, past.Season(), past.Index()))->IsSuccess());
    }
}

// The crowns of invented players are calculated. They must stay the same in new versions, because players may still
// open the results of an earlier week after an update.
TEST_F(GuildServerTest, CrownsOfPastWeeksNeverChange)
{
    const GuildWeek pastWeek{.number = 7};
    const GuildRegister& guilds = server->Feature<GuildRegister>();
    std::vector<int> crowns;
    for (const char* guildId : {"1", "2", "3", "4", "5"})
        crowns.push_back(guilds.Summarize(*guilds.TryGet(guildId), pastWeek)->WeeklySplitCrowns);
    EXPECT_EQ(crowns, (std::vector{957, 1035, 508, 594, 1060})) << "An earlier version has calculated these crowns.";
}

TEST_F(GuildServerTest, ThreeTournamentsADayWinCrowns)
{
    Join(ann, OpenGuild);
    Advance(2);
    ann->GuildsSeason.StartWeekOrSeason();
    for (const char* tournamentId : {"first", "first", "second", "third"}) // The game sends the first result twice.
        EXPECT_EQ(Win(tournamentId), CrownsOfAWin) << tournamentId;
    EXPECT_EQ(Win("fourth"), 0);
    EXPECT_EQ(ann->Guilds.GetPlayerGuildMemberData()->WeeklySplitCrowns, 3 * CrownsOfAWin);
    EXPECT_FALSE(ann->GuildsSeason.CanStartTournament());
}

TEST_F(GuildServerTest, AWeekAndASeasonEndWithTheirResults)
{
    auto& season = ann->GuildsSeason;
    const auto guildsOfWeek = [&] { return season.GetGuildsLeaderboard(/*isSeason=*/false); };
    const auto crownsOfWeek = [&]
    { return guildsOfWeek()->ComputeWeeklySplitScore(ann->Guilds.GetGuild()->BaseInfo.Get()); };
    Join(ann, OpenGuild);
    Advance(2);
    season.StartWeekOrSeason();
    EXPECT_EQ(season.GetCurrentWeekTournamentModifiers(ann.application.Catalogs).size(), 1u)
        << "Each week has one bonus.";
    for (const char* tournamentId : {"first", "second", "third"})
        Win(tournamentId);
    EXPECT_EQ(guildsOfWeek()->LeaderboardSize(), 8) << "In a week, eight guilds compete.";
    const int crownsBeforeEnd = crownsOfWeek();

    PassTime(Testing::UntilNextGuildSeason());
    server->trouble.changesBody = [](std::string& body)
    {
        if (body.find("opGuilds") != body.npos) // The answer is a leaderboard.
            body.clear();
    };
    ann->Reload();
    Advance(1);
    EXPECT_FALSE(season.CanFinishWeek()) << "An empty answer contains no results.";

    server->trouble = {};
    Advance(3);
    ASSERT_TRUE(season.CanFinishWeek());
    EXPECT_TRUE(season.IsEligibleToWeeklySplitRewards());
    EXPECT_GT(crownsOfWeek(), crownsBeforeEnd) << "The other members have also won crowns.";
    EXPECT_EQ(ann->Guilds.GetGuild()->BaseInfo->SeasonCrowns, 0) << "The new season has just begun.";
    season.FinishWeek();
    Advance(3);
    ASSERT_TRUE(season.CanFinishSeason());
    EXPECT_EQ(season.GetGuildsLeaderboard(/*isSeason=*/true)->LeaderboardSize(), 20)
        << "In a season, all guilds compete.";
    season.FinishSeason();
    EXPECT_TRUE(season.ShouldStartNewSeason());
    EXPECT_TRUE(season.CanStartTournament());
}

TEST_F(GuildServerTest, InvalidDonationsAndDefensesAreRefused)
{
    auto& api = ann->ApiHandler;
    EXPECT_THROW(Get(api.SendFortressDonation(50)), ApiRequestException) << "Ann has no guild yet.";
    Join(ann, OpenGuild);
    EXPECT_THROW(Get(api.SendFortressDonation(0)), ApiRequestException);
    EXPECT_THROW(Get(api.SendArtifactContribution("Whetstone", -5)), ApiRequestException);
    EXPECT_THROW(Get(api.SendArtifactContribution("Nothing", 50)), ApiRequestException);
    EXPECT_THROW(Get(api.SetFortressDefense(New<ArmySchema>())), ApiRequestException) << "The army has no hero.";
}

TEST_F(GuildServerTest, DonatedRunesAreCountedForEachMember)
{
    Join(ann, OpenGuild);
    Join(bob, OpenGuild);
    auto& api = ann->ApiHandler;
    EXPECT_EQ(Get(api.SendFortressDonation(200))->FortressInfo->UserContributedAmount, 200);
    EXPECT_EQ(Get(api.SendArtifactContribution("Whetstone", 0))->GuildArtifacts[0]->UserContributedAmount, 0);
    EXPECT_EQ(Get(api.SendArtifactContribution("Whetstone", 50))->GuildArtifacts[0]->UserContributedAmount, 50);

    RestartServer();
    const auto fortress = Get(bob->ApiHandler.GetFortressInfo(OpenGuild));
    EXPECT_EQ(fortress->CurrentLevel, 2) << "The second level costs 200 runes.";
    EXPECT_EQ(fortress->UserContributedAmount, 0) << "Bob has given nothing.";
}

TEST_F(GuildServerTest, StashAndQuestCanBeClaimedOnlyOnce)
{
    Join(ann, OpenGuild);
    auto& api = ann->ApiHandler;
    const int gold = Get(api.ClaimStash())->Data->StashInfo->SoftCurrencyAmount;
    EXPECT_TRUE(Get(api.ClaimGuildQuest({}))->IsSuccess());
    RestartServer();
    EXPECT_FALSE(Get(api.ClaimStash())->IsSuccess());
    EXPECT_FALSE(Get(api.ClaimGuildQuest({}))->IsSuccess());
    EXPECT_GT(Get(api.GetFortressInfo(OpenGuild))->StashInfo->SoftCurrencyAmount, gold)
        << "The quest adds gold to the stash of the guild.";
}

TEST_F(GuildServerTest, AScoutFindsTwoFortresses)
{
    Join(ann, OpenGuild);
    EXPECT_EQ(Get(ann->ApiHandler.GetScoutRaids())->RaidCandidates.size(), 2u);
}

TEST_F(GuildServerTest, ALostAnswerToADonationClearsTheCache)
{
    Join(ann, OpenGuild);
    Get(ann->GuildsFortress.GetFortressInfo(OpenGuild));
    Get(ann->GuildsBlacksmith.GetArmoryInfo());
    ASSERT_TRUE(ann->GuildsFortress.FortressCachedInfo && ann->GuildsBlacksmith.ArmoryCachedInfo);

    server->trouble.cutsOff = true;
    Get(ann->GuildsFortress.SendFortressDonation(50));
    Get(ann->GuildsBlacksmith.SendArtifactContribution("Whetstone", 50));
    EXPECT_FALSE(ann->GuildsFortress.FortressCachedInfo || ann->GuildsBlacksmith.ArmoryCachedInfo)
        << "The server may have received the runes, so the old numbers are not shown.";
}

TEST_F(GuildServerTest, AllPlayersSeeTheSameDefenses)
{
    Join(ann, OpenGuild);
    Join(bob, OpenGuild);
    const auto seenByAnn = Get(ann->ApiHandler.GetFortressInfo(OpenGuild))->DefensesInfoList;
    const auto seenByBob = Get(bob->ApiHandler.GetFortressInfo(OpenGuild))->DefensesInfoList;
    ASSERT_EQ(seenByAnn.size(), seenByBob.size());
    for (size_t i = 0; i < seenByAnn.size(); ++i)
    {
        EXPECT_EQ(seenByAnn[i]->TotalDefended, seenByBob[i]->TotalDefended);
        EXPECT_EQ(seenByAnn[i]->TotalVictories, seenByBob[i]->TotalVictories);
    }

    const std::string defender = seenByAnn[0]->SocialId;
    const auto defense = Get(ann->ApiHandler.GetFortressDefense(OpenGuild, defender));
    EXPECT_EQ(defense->TotalDefended, seenByAnn[0]->TotalDefended);
    EXPECT_EQ(defense->TotalDefendedSuccessfully, seenByAnn[0]->TotalVictories);
    ASSERT_TRUE(defense->ArmyFormation);
    RestartServer();
    EXPECT_EQ(WriteJson(Get(bob->ApiHandler.GetFortressDefense(OpenGuild, defender))->ArmyFormation),
        WriteJson(defense->ArmyFormation));
}

TEST_F(GuildServerTest, AFortressConfigurationWithoutLevelsIsIgnored)
{
    auto& fortress = ann->GuildsFortress;
    server->trouble.changesBody = [](std::string& body) { body = "{}"; };
    EXPECT_FALSE(Get(fortress.GetFortressConfig()).DidServerRespond());
    EXPECT_FALSE(fortress.FortressCachedConfig);

    server->trouble = {};
    EXPECT_TRUE(Get(fortress.GetFortressConfig()).DidServerRespond());
    EXPECT_TRUE(fortress.FortressCachedConfig);
}

TEST_F(GuildServerTest, InventedPlayersStillAnswerAfterAWrongDate)
{
    PassTime(TimeSpan::FromDays(60));
    FoundWolves();
    for (const auto& guild : Get(bob->Guilds.SearchGuilds(SearchGuildParams{.OnlyCanJoin = true})).Response)
        if (guild->ApplicationType == GuildApplicationType::RequiresApproval)
            Join(bob, guild->GuildId);
    EXPECT_FALSE(bob->Guilds.GetGuild());

    PassTime(TimeSpan::FromDays(-60)); // The date is corrected.
    Advance(70);
    EXPECT_GT(ann->Guilds.GetGuild()->Members.size(), 1u) << "Invented players must join Ann's guild.";
    EXPECT_TRUE(bob->Guilds.GetGuild()) << "Bob's application must be accepted.";
}

TEST_F(GuildServerTest, ClaimsAtAWrongDateBlockNoLaterClaims)
{
    auto& api = ann->ApiHandler;
    Join(ann, OpenGuild);
    for (const double days : {60, -60}) // The second step corrects the date.
    {
        PassTime(TimeSpan::FromDays(days));
        for (const bool isFirst : {true, false})
        {
            EXPECT_EQ(Get(api.ClaimStash())->IsSuccess(), isFirst) << days;
            EXPECT_EQ(Get(api.ClaimGuildQuest({}))->IsSuccess(), isFirst) << days;
        }
    }
}

// Ann pays for her guild with gems.
class GuildPaymentTest : public GuildServerTest
{
protected:
    GuildPaymentTest()
    {
        ann.application.Banker.GiveCurrency({gems, 500});
        gemsBefore = CountGems(ann);
        guild.Name = "Night Owls";
        guild.CrestData = {"FrameRound", "CrestWolf", "PatternChevron"};
    }

    int CountGems(Testing::SocialDevice& device) const
    {
        return Tovrask::Bravadon::Logic::GetCurrencyBalance(*device.user.CurrentPlayer(), gems->id);
    }
    int GetPaidGems(Testing::SocialDevice& device) const { return gemsBefore - CountGems(device); }

    const Tovrask::Bravadon::Config::CurrencyCatalogEntry* const gems =
        ann.application.Catalogs.CurrenciesCatalog->premiumCurrency;
    int gemsBefore = 0;
    CreateUpdateGuildParams guild;
};

TEST_F(GuildPaymentTest, FoundingIsPaidEvenIfTheAnswerIsLost)
{
    const int price = 100;
    const std::tuple<const char*, Trouble, int> cases[] = {
        {"The request did not arrive, so there is no guild.", {.isAbsent = true}, 0},
        {"The guild was founded, but the answer was lost.", {.cutsOff = true}, price},
    };
    for (const auto& [name, trouble, paid] : cases)
    {
        server->trouble = trouble;
        EXPECT_FALSE(Get(ann->GuildPayments.Found(guild, {gems, price})).DidServerRespond()) << name;
        server->trouble = {};
        Advance(30);
        EXPECT_EQ(ann->Guilds.GetGuild() != nullptr, paid > 0) << name;
        EXPECT_EQ(GetPaidGems(ann), paid) << name;
    }
}

TEST_F(GuildPaymentTest, AChangeIsPaidOnceAfterARestart)
{
    const int price = 50;
    FoundWolves();
    server->trouble.delay = TimeSpan::FromSeconds(20);
    const auto change = ann->GuildPayments.Change(guild, {gems, price});
    Advance(1);
    const Ref<Tovrask::Bravadon::Data::PlayerUserData> saved = Clone(ann.user.CurrentPlayer());
    server->trouble = {};

    // The next run of the game loads the player that was saved before the answer arrived.
    Testing::SocialDevice nextRun(*server, "Ann", /*prestige=*/900);
    nextRun.user.SetCurrentPlayer(saved);
    Advance(30);
    EXPECT_EQ(GetPaidGems(nextRun), price);
    EXPECT_EQ(GetPaidGems(ann), price) << "If the game stays open, it also pays once.";
}

TEST_F(GuildPaymentTest, AFaultyScreenDoesNotPreventThePayment)
{
    const int price = 50;
    FoundWolves();
    bool hasFailed = false;
    const Subscription faulty = ann->Guilds.OnGuildInfoChanged.Subscribe(
        [&]
        {
            if (!std::exchange(hasFailed, true))
                throw InvalidOperationException("a faulty screen");
        });
    Spawn(ann->GuildPayments.Change(guild, {gems, price}));
    Advance(30);
    EXPECT_NE(TakeReport().find("a faulty screen"), std::string::npos);
    EXPECT_EQ(GetPaidGems(ann), price);
}

}

}
