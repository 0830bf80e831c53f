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

class GuildServerTest : public Testing::ServerTest
{
protected:
    GuildServerTest() { Advance(1); }

    Joining Join(Testing::SocialDevice& device, const std::string& guildId)
    {
        return Get(device->Guilds.JoinGuild(guildId)).Response->ResultType();
    }

    Ref<GuildCreateUpdateRequestResult> Found(const std::string& name, GuildApplicationType door)
    {
        CreateUpdateGuildParams guild;
        guild.Name = name;
        guild.ApplicationType = door;
        return Get(ann->Guilds.CreateGuildAsync(guild)).Response;
    }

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

    Testing::SocialDevice ann{*server, "Ann", 900};
    Testing::SocialDevice bob{*server, "Bob", 900};
};

TEST_F(GuildServerTest, OnlyWhoMayJoinGetsIn)
{
    const std::pair<const char*, Joining> refusals[] = {{"2", Joining::GuildIsFull}, {"5", Joining::GuildIsInviteOnly},
        {"3", Joining::UnknownError}, {"../1", Joining::GuildDoesNotExist}};
    for (const auto& [guildId, refusal] : refusals)
        EXPECT_EQ(Join(ann, guildId), refusal) << guildId;

    const auto open = Get(ann->Guilds.SearchGuilds(SearchGuildParams{.OnlyCanJoin = true})).Response;
    ASSERT_GE(open.size(), 5u);
    for (const Ref<GuildInfoBase>& guild : open)
    {
        EXPECT_EQ(Join(ann, guild->GuildId), Joining::Success);
        Advance(guild->ApplicationType == GuildApplicationType::FreeToJoin ? 0.5 : 8);
        ASSERT_TRUE(ann->Guilds.GetGuild()) << guild->GuildId;
        EXPECT_EQ(Join(ann, "1"), Joining::AlreadyMemberOfGuild);
        ann.user.CurrentPlayer()->Tournaments.Add(
            New<TournamentData>("", New<TournamentParametersData>("classicGuild", "")));
        EXPECT_TRUE(Get(ann->Guilds.LeaveGuildAsync()).IsSuccess());
        Advance(0.5);
        EXPECT_FALSE(ann->Guilds.HasUserBeenKicked());
        EXPECT_FALSE(ann.user.CurrentPlayer()->IsInTournament()) << "She no longer fights for the guild.";
    }
}

TEST_F(GuildServerTest, AnIdleMemberOnlyPingsAndIsStillAMemberAfterARestart)
{
    Join(ann, "1");
    Advance(15);
    const int requests = http.CountRequests("");
    const int sockets = http.socketsOpened;
    Advance(60);
    EXPECT_EQ(http.CountRequests(""), requests);
    EXPECT_EQ(http.socketsOpened, sockets);

    RestartServer();
    ann->Reload();
    Advance(2);
    EXPECT_EQ(ann->Guilds.GetGuild()->Members.front()->UserName, server->Feature<InventedPlayers>().all[0].name);
    EXPECT_FALSE(ann->Guilds.HasUserBeenKicked());
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().size(), 8u)
        << "Small talk, a message about the new member, and a greeting.";
}

TEST_F(GuildServerTest, AGuildOutlivesAFullDiskAWrongLetterAndAFailedRead)
{
    serverFiles.isFull = true;
    const std::string guildId = Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
    serverFiles.isFull = false;
    const auto guildOfAnn = [&]
    {
        RestartServer();
        const StoredGuild* guild = server->Feature<GuildRegister>().GuildOf(ann.Id());
        return guild ? guild->Id() : "none";
    };
    EXPECT_EQ(guildOfAnn(), guildId);

    for (const char* file : {"server/guilds.json", "server/social.json"})
    {
        std::string& text = serverFiles.files.at(file);
        text[text.rfind(ann.Id())] ^= 1;
        EXPECT_EQ(guildOfAnn(), guildId) << file;

        bool hasFailed = false;
        serverFiles.onUse = [&](Host::Testing::FileUse, std::string_view path)
        {
            if (path == file && !std::exchange(hasFailed, true))
                throw IoException("bad sector");
        };
        EXPECT_EQ(guildOfAnn(), guildId) << file;
        serverFiles.onUse = nullptr;
    }
}

TEST_F(GuildServerTest, NoGuildIsWithoutMembersWheneverTheGameIsKilled)
{
    Join(ann, "3");
    Join(bob, "1");
    Advance(1);
    EXPECT_TRUE(Get(bob->Guilds.InvitePlayer(ann.Id())).IsSuccess());

    std::vector<Host::Testing::MemoryFiles> disks;
    serverFiles.onWritten = [&](const Host::Testing::MemoryFiles& disk, std::string_view)
    { disks.emplace_back().files = disk.files; };
    const std::string guildId = Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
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

TEST_F(GuildServerTest, AFounderLeadsUntilTheGuildIsHandedOnOrEnds)
{
    using enum GuildCreateUpdateRequestResultType;
    EXPECT_EQ(Found("HADES", GuildApplicationType::FreeToJoin)->ResultType(), GuildNameNotAvailable);
    EXPECT_EQ(Found(std::string(21, 'x'), GuildApplicationType::FreeToJoin)->ResultType(), UnknownError);
    const std::string guildId = Found("Wolves", GuildApplicationType::RequiresApproval)->Data->BaseInfo->GuildId;

    Join(bob, guildId);
    Advance(45);
    EXPECT_EQ(ann->Guilds.GetCachedJoinRequests().size(), 3u) << "Bob and two invented people.";
    EXPECT_TRUE(Get(ann->Guilds.AcceptJoinRequest(bob.Id())).IsSuccess());
    Advance(1);
    EXPECT_FALSE(Get(bob->Guilds.KickMember(ann.Id())).IsSuccess());

    bob->ChatDataProvider.SendTextMessage("<b>hello</b>");
    bob->ChatDataProvider.SendTextMessage(std::string(201, 'x'));
    Advance(1);
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().Text->Text, "<b>hello</b>");
    EXPECT_EQ(ann->ChatDataProvider.GetMessageHistory().back().ChatUserData->UserName, "Bob");

    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);
    EXPECT_TRUE(ann->Guilds.GetCachedJoinRequests().empty())
        << "These requests were sent to a guild that she has left.";
    EXPECT_EQ(bob->Guilds.GetPlayerGuildMemberData()->RoleId, "general");
    EXPECT_THROW(Get(ann->ApiHandler.GetChatMessagesData(guildId)), ApiRequestException);
    EXPECT_TRUE(Get(bob->Guilds.InvitePlayer(ann.Id())).IsSuccess());
    EXPECT_EQ(Join(ann, guildId), Joining::Success);
    EXPECT_TRUE(Get(bob->Guilds.KickMember(ann.Id())).IsSuccess());
    Advance(1);
    EXPECT_TRUE(ann->Guilds.HasUserBeenKicked());
    EXPECT_EQ(Join(ann, guildId), Joining::GuildJoinCooldown);

    Get(bob->Guilds.LeaveGuildAsync());
    EXPECT_FALSE(server->Feature<GuildRegister>().TryGet(guildId));
}

TEST_F(GuildServerTest, InventedPeopleLeaveRoomForThePlayersWhoAreThere)
{
    std::deque<Testing::SocialDevice> classmates;
    for (int number = 1; number <= 8; ++number)
        classmates.emplace_back(*server, "Max" + std::to_string(number), 900);
    Advance(1);
    const std::string guildId = Found("Class 4b", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
    Advance(150);
    for (Testing::SocialDevice& classmate : classmates)
        EXPECT_EQ(Join(classmate, guildId), Joining::Success);
}

TEST_F(GuildServerTest, AGuildOfInventedMembersGoesOnWithoutItsFounder)
{
    const std::string guildId = Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
    Advance(70);
    ASSERT_GE(ann->Guilds.GetGuild()->Members.size(), 3u);
    ann->ChatDataProvider.SendTextMessage("Back soon!");
    Win("a");
    const int crowns = ann->Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns;
    Get(ann->Guilds.LeaveGuildAsync());
    Advance(1);
    EXPECT_EQ(Join(bob, guildId), Joining::Success);
    Advance(1);
    EXPECT_EQ(bob->Guilds.GetGuild()->Members.front()->RoleId, "general");
    EXPECT_GE(bob->Guilds.GetGuild()->BaseInfo->WeeklySplitCrowns, crowns);
    EXPECT_GT(bob->ChatDataProvider.GetMessageHistory().size(), 4u);
}

TEST_F(GuildServerTest, AFounderMayReturnToAGuildThatOnlyInvites)
{
    const std::string guildId = Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
    Advance(70);
    for (const Ref<GuildMemberData>& member : ann->Guilds.GetGuild()->Members)
        EXPECT_GE(server->Feature<People>().ProfileOf(member->SocialId)->ProfileData->PrestigePoints, 800);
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

TEST_F(GuildServerTest, AMemberWhoseAccountWasLostIsOffline)
{
    EXPECT_EQ(server->Feature<People>().StatusOf("lost")->CurrentActivity, SocialActivityType::Offline);
}

TEST_F(GuildServerTest, WhatAMemberHasWonStaysWithTheGuild)
{
    const std::string guildId = Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
    Advance(70);
    PassTime(TimeSpan::FromDays(1));
    const auto crowns = [&] { return Get(ann->ApiHandler.GetMembershipInfo())->GuildInfo->BaseInfo->SeasonCrowns; };
    const int before = crowns();
    ASSERT_GT(before, 0);
    const auto members = ann->Guilds.GetGuild()->Members;
    for (const Ref<GuildMemberData>& member : members)
        if (member->SocialId != ann.Id())
            EXPECT_TRUE(Get(ann->Guilds.KickMember(member->SocialId)).IsSuccess());
    EXPECT_EQ(crowns(), before);
}

TEST_F(GuildServerTest, NoTwoGuildsHaveNamesThatLookTheSame)
{
    using enum GuildCreateUpdateRequestResultType;
    const auto found = [this](const std::string& name)
    { return Found(name, GuildApplicationType::FreeToJoin)->ResultType(); };
    for (const char* unseen : {"\u200b\u200b\u200b", "\u2800\u2800\u2800", "\u3164\u3164\u3164"})
        EXPECT_EQ(found(unseen), UnknownError);
    for (const char* copy : {"hades", "Hades ", "Ha des", "Ha\u200bdes", "H\u0430des", "\u041dades", "Had\u0435s\n"})
        EXPECT_EQ(found(copy), GuildNameNotAvailable) << copy;
    EXPECT_EQ(found("Wölfe & Eulen"), Success);
}

TEST_F(GuildServerTest, AFloodOfLinesLeavesRoomForOthers)
{
    const std::string guildId = Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId;
    Join(bob, guildId);
    Advance(1);
    bob->ChatDataProvider.SendTextMessage("Who fights today?");
    for (int line = 0; line < 300; ++line)
        ann->ChatDataProvider.SendTextMessage("spam");
    Advance(1);
    const auto isWritten = [&](const char* text)
    {
        return std::ranges::any_of(Get(bob->ApiHandler.GetChatMessagesData(guildId)),
            [=](const auto& line) { return line->Data.find(text) != std::string::npos; });
    };
    EXPECT_TRUE(isWritten("Who fights today?"));
    PassTime(TimeSpan::FromMinutes(2));
    ann->ChatDataProvider.SendTextMessage("Sorry.");
    Advance(1);
    EXPECT_TRUE(isWritten("Sorry."));
}

TEST_F(GuildServerTest, AnOldRequestIsForgottenByBothSides)
{
    const std::string guildId = Found("Wolves", GuildApplicationType::RequiresApproval)->Data->BaseInfo->GuildId;
    Join(bob, guildId);
    PassTime(TimeSpan::FromDays(14));
    EXPECT_FALSE(Get(bob->ApiHandler.GetMembershipInfo())->PendingJoinGuildRequest());
    EXPECT_FALSE(Get(ann->Guilds.AcceptJoinRequest(bob.Id())).IsSuccess());
    EXPECT_FALSE(server->Feature<GuildRegister>().GuildOf(bob.Id()));
}

TEST_F(GuildServerTest, AFightOverMidnightTakesNoneOfTheNextDays)
{
    Join(ann, "1");
    const auto search = [&] { server->Feature<GuildSeasons>().NoteSearch(ann.clientInfo.Uid); };
    const DateTime midnight = DateTime::UtcNow().Date().AddDays(1);
    PassTime(midnight - DateTime::UtcNow() - TimeSpan::FromMinutes(5));
    search();
    PassTime(TimeSpan::FromMinutes(10));
    for (const char* tournamentId : {"a", "a", "b", "c", "d"})
    {
        EXPECT_EQ(Win(tournamentId), 20) << tournamentId;
        search();
    }
    EXPECT_EQ(Win("e"), 0);
}

TEST_F(GuildServerTest, WhoeverJoinsOnTheLastDayIsPaidForFighting)
{
    PassTime(Testing::UntilNextGuildSeason() - TimeSpan::FromMinutes(2));
    ASSERT_EQ(Join(bob, Found("Wolves", GuildApplicationType::FreeToJoin)->Data->BaseInfo->GuildId), Joining::Success);
    Win("a");
    PassTime(TimeSpan::FromMinutes(3));
    using Board = Tovrask::Bravadon::Logic::ISocialBackendHandler::Board;
    const int past = GuildWeek::Current().Season() - 1;
    for (const Board board : {Board::SeasonResults, Board::WeeklySplitResults})
    {
        EXPECT_TRUE(Get(ann->ApiHandler.FetchGuildLeaderboard(board, past, 11))->IsSuccess());
        EXPECT_FALSE(Get(bob->ApiHandler.FetchGuildLeaderboard(board, past, 11))->IsSuccess());
    }
}

TEST_F(GuildServerTest, AGuildIsPaidForOnceAlsoWhenTheAnswerGetsLostOrTheGameIsClosed)
{
    using namespace Tovrask::Bravadon;
    const auto* gems = ann.application.Catalogs.CurrenciesCatalog->premiumCurrency;
    const auto count = [&](Testing::SocialDevice& device)
    { return Logic::GetCurrencyBalance(*device.user.CurrentPlayer(), gems->id); };
    ann.application.Banker.GiveCurrency({gems, 500});
    const int before = count(ann);
    CreateUpdateGuildParams guild;
    guild.Name = "Night Wolves";
    guild.CrestData = {"FrameRound", "CrestWolf", "PatternChevron"};

    const std::tuple<Trouble, int, const char*> cases[] = {
        {{.isAbsent = true}, 0, "the server never heard of it"},
        {{.cutsOff = true}, 100, "it did, and its answer got lost"},
    };
    for (const auto& [trouble, paid, reason] : cases)
    {
        server->trouble = trouble;
        EXPECT_FALSE(Get(ann->GuildPayments.Found(guild, {gems, 100})).DidServerRespond()) << reason;
        server->trouble = {};
        Advance(30);
        EXPECT_EQ(ann->Guilds.GetGuild() != nullptr, paid > 0) << reason;
        EXPECT_EQ(before - count(ann), paid) << reason;
    }

    server->trouble.delay = TimeSpan::FromSeconds(20);
    guild.Name = "Day Owls";
    const auto rename = ann->GuildPayments.Change(guild, {gems, 50});
    Advance(1);
    const Ref<Data::PlayerUserData> saved = Clone(ann.user.CurrentPlayer());
    server->trouble = {};
    Testing::SocialDevice nextRun(*server, "Ann", 900);
    nextRun.user.SetCurrentPlayer(saved);
    Advance(30);
    EXPECT_EQ(before - count(nextRun), 150);
    EXPECT_EQ(before - count(ann), 150);

    guild.Name = "Deaf Bats";
    bool hasFailed = false;
    const Subscription faulty = ann->Guilds.OnGuildInfoChanged.Subscribe(
        [&]
        {
            if (!std::exchange(hasFailed, true))
                throw InvalidOperationException("a faulty screen");
        });
    Spawn(ann->GuildPayments.Change(guild, {gems, 50}));
    Advance(30);
    EXPECT_NE(TakeReport().find("a faulty screen"), std::string::npos);
    EXPECT_EQ(before - count(ann), 200);
}

// The crowns of invented players are calculated. They must stay the same in new versions, because players may still
// open the results of an earlier week after an update.
TEST_F(GuildServerTest, AWeekThatIsOverHasTheSameCrownsInEveryVersion)
{
    const GuildRegister& guilds = server->Feature<GuildRegister>();
    std::vector<int> crowns;
    for (const char* guildId : {"1", "2", "3", "4", "5"})
        crowns.push_back(guilds.Summarize(*guilds.TryGet(guildId), {7})->WeeklySplitCrowns);
    EXPECT_EQ(crowns, (std::vector{957, 1035, 508, 594, 1060}));
}

TEST_F(GuildServerTest, CrownsCountOnceAndAWeekEndsWithItsOwnBoard)
{
    auto& season = ann->GuildsSeason;
    Join(ann, "1");
    Advance(2);
    season.StartWeekOrSeason();
    EXPECT_EQ(season.GetCurrentWeekTournamentModifiers(ann.application.Catalogs).size(), 1u);
    for (const char* tournamentId : {"a", "a", "b", "c"})
        EXPECT_EQ(Win(tournamentId), 20);
    EXPECT_EQ(Win("d"), 0);
    EXPECT_EQ(ann->Guilds.GetPlayerGuildMemberData()->WeeklySplitCrowns, 60);
    EXPECT_FALSE(season.CanStartTournament());
    EXPECT_EQ(season.GetGuildsLeaderboard(false)->LeaderboardSize(), 8);
    const int early =
        season.GetGuildsLeaderboard(false)->ComputeWeeklySplitScore(ann->Guilds.GetGuild()->BaseInfo.Get());

    PassTime(Testing::UntilNextGuildSeason());
    server->trouble.changesBody = [](std::string& body)
    {
        if (body.find("opGuilds") != body.npos)
            body.clear();
    };
    ann->Reload();
    Advance(1);
    EXPECT_FALSE(season.CanFinishWeek()) << "An empty answer contains no results.";
    server->trouble = {};
    Advance(3);
    ASSERT_TRUE(season.CanFinishWeek());
    EXPECT_TRUE(season.IsEligibleToWeeklySplitRewards());
    EXPECT_GT(
        season.GetGuildsLeaderboard(false)->ComputeWeeklySplitScore(ann->Guilds.GetGuild()->BaseInfo.Get()), early);
    EXPECT_EQ(ann->Guilds.GetGuild()->BaseInfo->SeasonCrowns, 0);
    season.FinishWeek();
    Advance(3);
    ASSERT_TRUE(season.CanFinishSeason());
    EXPECT_EQ(season.GetGuildsLeaderboard(true)->LeaderboardSize(), 20);
    season.FinishSeason();
    EXPECT_TRUE(season.ShouldStartNewSeason());
    EXPECT_TRUE(season.CanStartTournament());
}

TEST_F(GuildServerTest, RunesAreBookedForWhoGaveThemAndClaimsPayOnce)
{
    auto& api = ann->ApiHandler;
    EXPECT_THROW(Get(api.SendFortressDonation(50)), ApiRequestException);
    Join(ann, "1");
    Join(bob, "1");
    EXPECT_THROW(Get(api.SendFortressDonation(0)), ApiRequestException);
    EXPECT_THROW(Get(api.SendArtifactContribution("Whetstone", -5)), ApiRequestException);
    EXPECT_THROW(Get(api.SendArtifactContribution("Nothing", 50)), ApiRequestException);
    EXPECT_THROW(Get(api.SetFortressDefense(New<ArmySchema>())), ApiRequestException);

    EXPECT_EQ(Get(api.SendFortressDonation(200))->FortressInfo->UserContributedAmount, 200);
    EXPECT_EQ(Get(api.SendArtifactContribution("Whetstone", 0))->GuildArtifacts[0]->UserContributedAmount, 0);
    EXPECT_EQ(Get(api.SendArtifactContribution("Whetstone", 50))->GuildArtifacts[0]->UserContributedAmount, 50);
    const int gold = Get(api.ClaimStash())->Data->StashInfo->SoftCurrencyAmount;
    EXPECT_TRUE(Get(api.ClaimGuildQuest({}))->IsSuccess());
    RestartServer();
    EXPECT_FALSE(Get(api.ClaimStash())->IsSuccess());
    EXPECT_FALSE(Get(api.ClaimGuildQuest({}))->IsSuccess());

    const auto fortress = Get(bob->ApiHandler.GetFortressInfo("1"));
    EXPECT_EQ(fortress->CurrentLevel, 2);
    EXPECT_EQ(fortress->UserContributedAmount, 0);
    EXPECT_GT(fortress->StashInfo->SoftCurrencyAmount, gold);
    EXPECT_TRUE(Get(api.GetFortressDefense("1", fortress->DefensesInfoList[0]->SocialId))->ArmyFormation);
    EXPECT_EQ(Get(api.GetScoutRaids())->RaidCandidates.size(), 2u);

    Get(ann->GuildsFortress.GetFortressInfo("1"));
    Get(ann->GuildsBlacksmith.GetArmoryInfo());
    server->trouble.cutsOff = true;
    Get(ann->GuildsFortress.SendFortressDonation(50));
    Get(ann->GuildsBlacksmith.SendArtifactContribution("Whetstone", 50));
    EXPECT_FALSE(ann->GuildsFortress.FortressCachedInfo || ann->GuildsBlacksmith.ArmoryCachedInfo)
        << "The server may have received the runes, so the old numbers are not shown.";
}

TEST_F(GuildServerTest, EverybodyReadsTheSameOfADefence)
{
    Join(ann, "1");
    Join(bob, "1");
    const auto defenses = Get(ann->ApiHandler.GetFortressInfo("1"))->DefensesInfoList;
    const auto theirs = Get(bob->ApiHandler.GetFortressInfo("1"))->DefensesInfoList;
    ASSERT_EQ(defenses.size(), theirs.size());
    for (size_t i = 0; i < defenses.size(); ++i)
    {
        EXPECT_EQ(defenses[i]->TotalDefended, theirs[i]->TotalDefended);
        EXPECT_EQ(defenses[i]->TotalVictories, theirs[i]->TotalVictories);
    }

    const std::string defender = defenses[0]->SocialId;
    const auto seen = Get(ann->ApiHandler.GetFortressDefense("1", defender));
    EXPECT_EQ(seen->TotalDefended, defenses[0]->TotalDefended);
    EXPECT_EQ(seen->TotalDefendedSuccessfully, defenses[0]->TotalVictories);
    RestartServer();
    EXPECT_EQ(WriteJson(Get(bob->ApiHandler.GetFortressDefense("1", defender))->ArmyFormation),
        WriteJson(seen->ArmyFormation));
}

TEST_F(GuildServerTest, AFortressWithoutLevelsIsClosedUntilItHasSome)
{
    auto& fortress = ann->GuildsFortress;
    server->trouble.changesBody = [](std::string& body) { body = "{}"; };
    EXPECT_FALSE(Get(fortress.GetFortressConfig()).DidServerRespond());
    EXPECT_FALSE(fortress.FortressCachedConfig);

    server->trouble = {};
    EXPECT_TRUE(Get(fortress.GetFortressConfig()).DidServerRespond());
    EXPECT_TRUE(fortress.FortressCachedConfig);
}

TEST_F(GuildServerTest, WhatInventedPeopleWereAskedAtAWrongDateTheyAnswerOnceItIsRight)
{
    PassTime(TimeSpan::FromDays(60));
    Found("Wolves", GuildApplicationType::FreeToJoin);
    for (const auto& guild : Get(bob->Guilds.SearchGuilds(SearchGuildParams{.OnlyCanJoin = true})).Response)
        if (guild->ApplicationType == GuildApplicationType::RequiresApproval)
            Join(bob, guild->GuildId);
    EXPECT_FALSE(bob->Guilds.GetGuild());

    PassTime(TimeSpan::FromDays(-60));
    Advance(70);
    EXPECT_GT(ann->Guilds.GetGuild()->Members.size(), 1u);
    EXPECT_TRUE(bob->Guilds.GetGuild());
}

TEST_F(GuildServerTest, WhatWasClaimedAtAWrongDateCanBeClaimedOnceItIsRight)
{
    auto& api = ann->ApiHandler;
    Join(ann, "1");
    for (const double days : {60, -60})
    {
        PassTime(TimeSpan::FromDays(days));
        for (const bool isFirst : {true, false})
        {
            EXPECT_EQ(Get(api.ClaimStash())->IsSuccess(), isFirst) << days;
            EXPECT_EQ(Get(api.ClaimGuildQuest({}))->IsSuccess(), isFirst) << days;
        }
    }
}

}

}
